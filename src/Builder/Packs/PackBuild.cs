using System.IO;
using System.Linq;
using System.Xml;

namespace Brisvale.Builder;

/// <summary>The packs that ship with the game. They are cut from the built-in content, so both always agree.</summary>
static class PackBuild
{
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
            var plans = PackPlan.Read(xml, content.Names);
            var paths = content.Names.ToLookup(path => plans.Find(plan => plan.Takes(path)));
            foreach (var pack in plans.Where(plan => plan.Name.Length > 0).GroupBy(plan => plan.Name.ToLowerInvariant()))
            {
                var bundle = Bundle.Make([.. pack.SelectMany(plan => paths[plan], (plan, path) => (plan.Place(path), content.Read(path)!))]);
                File.WriteAllBytes(Path.Combine(to, pack.Key + Bundle.Extension), bundle);
            }
        }
        catch (XmlException e)
        {
            faults.Add(new ContentError(planFile, e.LineNumber, e.Message));
        }
    }
}
