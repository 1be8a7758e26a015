using System.Globalization;

namespace Match3Engine;

/// <summary>A number with a plus, shown for a second.</summary>
public sealed class CompoundBomb : Behaviour
{
    // Set by the template.
    public Label count;

    public void SetCount(int count)
    {
        this.count.Text = "+" + count.ToString(CultureInfo.InvariantCulture);
        Destroy(Host, 1);
    }
}
