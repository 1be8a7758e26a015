/*
 * Ties four asset types to their content folders and XML readers. AddTo registers a loader for
 * each type, which leads to Load when a file is wanted. ReadAll goes through the files of all four
 * folders only to collect errors, and drops the assets. Both ways end in the private Read.
 */
using System.IO;
using System.Xml.Linq;

namespace Brisvale.Engine;

/// <summary>The assets of this folder that are XML files of their own.</summary>
static class MoveFiles
{
    delegate EngineObject Reader(string file, XElement xml, ICollection<ContentError> errors);

    static readonly Dictionary<Type, (string Folder, Reader Read)> Kinds = new()
    {
        [typeof(Clip)] = ("clips/", Clip.Read),
        [typeof(Curve)] = ("curves/", Curve.Read),
        [typeof(PuppetData)] = ("puppets/", PuppetData.Read),
        [typeof(MachineData)] = ("machines/", MachineData.Read),
    };

    public static void AddTo(Dictionary<Type, IAssetKind?> kinds)
    {
        foreach (var (type, (folder, _)) in Kinds) kinds[type] = new FileKind(folder, file => Load(type, file, ContentFiles.Read(file)!));
        // Where a curve is wanted, its keys or an ease may stand in place of a file's name.
        var files = kinds[typeof(Curve)]!;
        // Text that parses as a curve wins over a file of that name; the file loader replaced here
        // serves the rest.
        kinds[typeof(Curve)] = new OtherKind(key => Curve.TryParse(key, out var curve) ? curve : files.Load(key));
    }

    public static void ReadAll(List<ContentError> errors)
    {
        foreach (var (folder, read) in Kinds.Values)
            foreach (var file in ContentFiles.List(folder, ".xml"))
                Read(file, ContentFiles.Read(file)!, read, errors);
    }

    public static EngineObject? Load(Type type, string file, byte[] bytes)
    {
        var errors = new List<ContentError>();
        // Errors do not hold the asset back: it is null only when no XML could be read.
        var asset = Read(file, bytes, Kinds[type].Read, errors);
        foreach (var error in errors) Log.Error(error.ToString());
        return asset;
    }

    static EngineObject? Read(string file, byte[] bytes, Reader read, List<ContentError> errors)
    {
        if (SourceIndex.ReadXml(file, new MemoryStream(bytes), errors) is not { } xml) return null;
        var asset = read(file, xml, errors);
        // A name given in the XML is kept; otherwise "clips/walk.xml" becomes "walk".
        if (asset.Name.Length == 0) asset.Name = Path.GetFileNameWithoutExtension(file);
        return asset;
    }
}
