using System.IO;
using System.Linq;
using System.Text;

namespace Brisvale.Game.Tests;

/// <summary>A server that has nothing but packs and their list. It answers at once, or never.</summary>
sealed class PackServer : IHttp
{
    public const string Address = "http://localhost/";

    /// <summary>Of a pack that was published after every build.</summary>
    public const int Newer = 2_000_000_000;

    readonly Dictionary<string, (int Version, byte[] Bytes)> packs = [];

    /// <summary>The number that keeps the packs of this build apart from those of others.</summary>
    public static int Build => ResourceManager.GetGeneralSettings().MajorBundleVersionInt;

    public static string ListPath => $"v2/bundles/android/{Build}";

    public bool Online { get; set; } = true;

    public bool IsSilent { get; set; }

    /// <summary>It sends the list, but no pack ever arrives.</summary>
    public bool WithholdsPacks { get; set; }

    /// <summary>Sent in place of the true list.</summary>
    public string? List { get; set; }

    /// <summary>Of every request for a pack, when it isn't 200.</summary>
    public int PackStatus { get; set; } = 200;

    public List<string> Asked { get; } = [];

    public int Downloads => Asked.Count(path => path.EndsWith(".bundle"));

    /// <summary>The pack that ships with the game, with one text changed.</summary>
    public static byte[] Changed(string pack, string file, string old, string now)
    {
        byte[] Change(byte[] data) => Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(data).Replace(old, now));
        return Bundle.Make([.. Shipped(pack).Select(x => (x.Name, x.Name.EndsWith(file) ? Change(x.Data) : x.Data))]);
    }

    /// <summary>The pack that ships with the game, with a file more or in place of one.</summary>
    public static byte[] With(string pack, string file, byte[] data) => Bundle.Make([.. Shipped(pack), (file, data)]);

    public static byte[] Of(params (string Name, string Text)[] files) => Bundle.Make([.. files.Select(x => (x.Name, Encoding.UTF8.GetBytes(x.Text)))]);

    public void Offer(string name, int version, byte[] bytes) => packs[name] = (version, bytes);

    public void Send(HttpRequest request, Action<HttpResult> done)
    {
        var path = request.Url.AbsolutePath;
        Asked.Add(path);
        if (WithholdsPacks && path.EndsWith(".bundle")) return;
        if (!IsSilent) done(Online ? Answer(path) : HttpResult.Failure("no network"));
    }

    static List<(string Name, byte[] Data)> Shipped(string pack)
    {
        using var shipped = Pack.Open(Path.Combine(ContentFiles.Folder, Bundle.ShippedFolder, pack + Bundle.Extension))!;
        return [.. shipped.Names.Select(name => (name, shipped.Read(name)!))];
    }

    HttpResult Answer(string path)
    {
        if (path == "/" + ListPath)
        {
            var entries = packs.Select(x => $$"""  "{{x.Key}}": {"v": {{x.Value.Version}}, "fs": {{x.Value.Bytes.Length}}}  """);
            return new HttpResult(200, Encoding.UTF8.GetBytes(List ?? "{\"data\": {" + string.Join(",", entries) + "}}"));
        }

        foreach (var (name, (version, bytes)) in packs)
            if (path == $"/v2-bundles/android/gv{Build}/v{version}/{Uri.EscapeDataString(name)}.bundle")
                return new HttpResult(PackStatus, bytes);
        return new HttpResult(404, []);
    }
}
