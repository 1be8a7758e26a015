/*
 * Fills a new quest from its XML element: the plain attributes first, then the price, which two
 * notations in the file can add to and PriceCurrency gathers.
 */
using System.Xml.Linq;

namespace Brisvale.Game;

public sealed partial class Quest
{
    /// <summary>Throws an InvalidDataException with the line of what can't be read.</summary>
    public Quest ReadXml(XElement element)
    {
        // Read first, because the group falls back to it and a fault in the price names it.
        Id = element.Required("id");
        GroupId = (string?)element.Attribute("groupId") ?? Id;
        IconId = element.Text("icon");
        // Nothing is trimmed, so a space after a comma would become part of the next quest's id.
        QuestsOnStart = [.. element.Required("questsOnStart").Split(',')];
        QuestsOnFinish = [.. element.Required("questsOnFinish").Split(',')];
        Title = element.Text("title");
        // Duration drops to 0 when the timer ends; DurationTotal stays, so that Forget can restore
        // it.
        Duration = DurationTotal = element.Number("duration");
        ActionsOnAvailable = element.Text("onavailable");
        ActionsOnStart = element.Text("onstart");
        ActionsOnFinish = element.Text("onfinish");
        Autostart = element.Flag("autostart");
        EventsQuest = element.Flag("eventsquest");
        SpeedupCharacter = element.Text("speedupcharacter");
        ReadPrice(element);
        return this;
    }

    void ReadPrice(XElement element)
    {
        PriceType = element.Text("priceType") == "" ? SoftCurrencyType.Stars : element.Currency("priceType");
        PriceStars = element.Number("priceStars");
        if (PriceStars > 0) PriceCurrency[(int)PriceType] = PriceStars;
        foreach (var entry in element.Descendants("levelcurrency").Descendants("currency"))
        {
            var type = entry.Currency("type");
            var value = entry.Number("value");
            // With priceType Stars, a priceStars of 2 and a Stars entry of 3 make 5. Another
            // currency that is already in the price throws.
            if (type == SoftCurrencyType.Stars && PriceStars > 0) PriceCurrency[(int)type] = value + PriceStars;
            else if (!PriceCurrency.TryAdd((int)type, value)) throw entry.Fault($"the price of \"{Id}\" has {type} twice");
        }
    }
}
