using System.Xml;
using System.Xml.Linq;

namespace Brisvale.Game;

/// <summary>Letters that are written in the settings file "mails", by their name. The story's own are in <see cref="Mails"/>.</summary>
public sealed class MailSystem
{
    readonly Dictionary<string, Mail> _mails = [];

    public MailSystem() => Init();

    /// <param name="text">In place of the file.</param>
    public MailSystem(string text) => ReadXml(text);

    public void Init() => ReadXml();

    public Mail? GetMailById(string id) => _mails.GetValueOrDefault(id);

    public bool ReadXml()
    {
        if (AssetBundlesLoader.GetSettingsXMLAsset(null, Constants.FILE_PATH_MAILS) is { } asset) return ReadXml(asset.Text);
        Log.Error("Problem loading XML");
        return false;
    }

    /// <summary>Of two letters with one name the last counts.</summary>
    bool ReadXml(string text)
    {
        try
        {
            using var reader = XmlFile.Open(text);
            foreach (var element in XElement.Load(reader).DescendantsAndSelf("mail"))
            {
                var mail = new Mail(element.Text("name"));
                mail.ReadXml(element);
                _mails[mail.Id] = mail;
            }

            return true;
        }
        catch (XmlException e)
        {
            Log.Error($"mails: {e.Message}");
            return false;
        }
    }
}
