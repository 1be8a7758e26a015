using System.Text;

namespace Brisvale.Game;

/// <summary>The body of an upload.</summary>
/// <param name="state">The record as JSON, taken when it was whole: the one in memory may be in the middle of a change by now.</param>
/// <param name="lang">The player's language.</param>
public sealed class SaveRequest(byte[] state, string lang)
{
    /// <summary>The date of the save that it is meant to replace.</summary>
    public long previous;

    /// <summary>What was earned last in it.</summary>
    public ProgressData.Deed earned;

    /// <summary>The ids of payments through the social network whose goods the player has got.</summary>
    public string[] payments = [];

    public byte[] ToBytes()
    {
        var rest = new JsonTree().Add("payments", JsonTree.List(payments)).Add("lang", lang).Add("previous", previous);
        // PERF: the record is put in as it is; parsing it or making a string of it would cost the frame milliseconds.
        return [.. "{\"state\":"u8, .. state, (byte)',', .. Encoding.UTF8.GetBytes(rest.ToString()[1..])];
    }
}
