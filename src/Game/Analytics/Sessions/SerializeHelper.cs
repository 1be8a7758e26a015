// The game sends no session events: this is for a back office that wants them.
using System.Linq;
using System.Runtime.InteropServices;
using Backoffice.SessionData;
using Backoffice.SessionEventParams;

namespace Backoffice;

/// <summary>Session events as JSON, and the scrambling of stored packs, which is no encryption.</summary>
public static class SerializeHelper
{
    public static string ToJson(EventParams target) => ToTree(target).ToString();

    public static string ToJson(IEnumerable<EventParams> targets) => JsonTree.List(targets.Select(ToTree)).ToString();

    /// <summary>
    /// Two bytes for each char, in the byte order of the machine.
    /// </summary>
    public static byte[] Encrypt(string text) => MemoryMarshal.AsBytes(Shift(text, BackofficeConstants.charOffset).AsSpan()).ToArray();

    /// <summary>
    /// The cast to chars leaves out an odd last byte: 5 bytes give 2 chars.
    /// </summary>
    public static string Decrypt(byte[] bytes) => Shift(MemoryMarshal.Cast<byte, char>(bytes.AsSpan()), -BackofficeConstants.charOffset);

    /// <summary>
    /// In unchecked arithmetic the cast wraps at 16 bits, so shifting back restores each char:
    /// 65535 + 1 gives 0, and 0 - 1 gives 65535.
    /// </summary>
    static string Shift(ReadOnlySpan<char> text, int by) => new(Array.ConvertAll(text.ToArray(), letter => (char)(letter + by)));

    static JsonTree ToTree(EventParams target)
    {
        var tree = JsonTree.Object();
        // Public fields only, inherited ones too, and no properties. The field's name becomes the
        // JSON key, so renaming a field changes what is sent.
        foreach (var field in target.GetType().GetFields())
        {
            switch (field.GetValue(target))
            {
                // Writes its own entries straight into the tree, without the field's name. A null
                // or a type without a case here is left out.
                case ISessionData list: list.WriteInto(tree); break;
                case string text: tree.Add(field.Name, text); break;
                case bool flag: tree.Add(field.Name, flag); break;
                case float fraction: tree.Add(field.Name, fraction); break;
                case int whole: tree.Add(field.Name, whole); break;
                case long whole: tree.Add(field.Name, whole); break;
            }
        }

        return tree;
    }
}
