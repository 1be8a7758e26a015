using System.IO;
using System.Linq;
using System.Xml;

namespace Brisvale.Builder;

/// <summary>The packs that ship with the game. They are cut from the built-in content, so both always agree.</summary>
static class PackBuild
{
    const string Resources = "resources/";

    /// <param name="contentPack">The file with the built-in content.</param>
    /// <param name="planFile">Only for the place of a fault.</param>
    /// <param name="to">The folder of the packs.</param>
    /// <param name="faults">Takes what can't be read.</param>
    public static void Run(string contentPack, string planFile, string to, ICollection<ContentError> faults)
    {
        using var content = Pack.Open(contentPack);
        if (content?.Read(PackPlan.File) is not { } xml) return;
        try
        {
            var plans = PackPlan.Read(xml);
            var paths = content.Names.Where(name => name.StartsWith(Resources)).Select(name => name[Resources.Length..])
                .ToLookup(path => plans.Find(plan => plan.Takes(path)));
            foreach (var plan in plans.Where(plan => plan.Name.Length > 0))
            {
                byte[] bundle = Bundle.Make([.. paths[plan].Select(path => (plan.Place(path), content.Read(Resources + path)!))]);
                File.WriteAllBytes(Path.Combine(to, plan.Name.ToLowerInvariant() + Bundle.Extension), bundle);
            }
        }
        catch (XmlException e)
        {
            faults.Add(new ContentError(planFile, e.LineNumber, e.Message));
        }
    }
}
