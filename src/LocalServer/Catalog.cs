using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Brisvale.LocalServer;

/// <summary>What is the same for all players: builds, packs, offers and events. Files are read at each request.</summary>
public sealed class Catalog(Settings settings, TimeProvider clock)
{
    readonly string packs = Path.GetFullPath(settings.Packs != "" ? settings.Packs : Path.Combine(settings.Data, "packs"));

    public void Serve(Api api)
    {
        api.Get("v2/versions", _ => new { android = settings.NewestBuild, androidLeast = settings.LeastBuild });
        api.Get("v2/bundles/android/{major:int}", ListPacks);
        api.Get("v2-bundles/android/gv{major:int}/v{version:int}/{name}.bundle", SendPack);
        api.Post("v2/offers.list", Access.Anybody, _ => FileOr(settings.Offers, new { list = Array.Empty<object>() }));
        api.Post("v2/events.list", Access.Anybody, _ => Seasons.Running(settings.Events, clock.GetUtcNow().UtcDateTime) ?? FileOr(settings.Events, Array.Empty<object>()));
    }

    static object FileOr(string file, object none) => File.Exists(file) ? Results.Bytes(File.ReadAllBytes(file), "application/json") : none;

    static int NumberOf(object? value) => int.Parse((string)value!);

    /// <summary>Without packs there is no list, and the game goes on with its own; an empty one would stop its start.</summary>
    object ListPacks(RouteValueDictionary route)
    {
        var newest = PacksOf(NumberOf(route["major"])).GroupBy(pack => pack.Name, (_, versions) => versions.MaxBy(pack => pack.Version)!)
            .ToDictionary(pack => pack.Name, pack => new { v = pack.Version, fs = pack.File.Length });
        return newest.Count > 0 ? newest : throw Refusal.NotFound("there are no packs for this build");
    }

    /// <summary>The name is looked up among the files that are there; it never becomes a path.</summary>
    object SendPack(RouteValueDictionary route) =>
        PacksOf(NumberOf(route["major"])).FirstOrDefault(pack => pack.Version == NumberOf(route["version"]) && pack.Name.Equals(route["name"])) is { } found
            ? Results.File(found.File.FullName, "application/octet-stream")
            : throw Refusal.NotFound("there is no such pack");

    IEnumerable<Pack> PacksOf(int major)
    {
        var folder = new DirectoryInfo(Path.Combine(packs, $"gv{major}"));
        if (!folder.Exists) yield break;
        foreach (var versions in folder.EnumerateDirectories("v*"))
            if (int.TryParse(versions.Name[1..], out var version) && version > 0)
                foreach (var file in versions.EnumerateFiles("*.bundle"))
                    yield return new Pack(Path.GetFileNameWithoutExtension(file.Name), version, file);
    }

    sealed record Pack(string Name, int Version, FileInfo File);
}
