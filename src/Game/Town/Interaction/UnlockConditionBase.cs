using System.Xml;

namespace Brisvale.Game;

/// <summary>What has to hold before something of the town opens.</summary>
public abstract class UnlockConditionBase
{
    public abstract bool IsFullfilled();

    /// <summary>False, and a line in the log, when the element can't be read.</summary>
    public abstract bool ReadXml(XmlReader element);
}
