namespace Match3Engine;

/// <summary>Brings the pictures of a flying chip in front of the board.</summary>
static class ChipLook
{
    const int Distance = 100;

    static readonly List<SpriteView> Pictures = [];

    public static void SetInFront(this Chip chip, bool front)
    {
        chip.Host.FindAll(Pictures, inactive: true);
        foreach (var picture in Pictures)
        {
            picture.SortLayer = front ? Constants.PARTICLES_RENDER_LAYER : Constants.DEFAULT_RENDER_LAYER;
            picture.Order += front ? Distance : -Distance;
        }

        Pictures.Clear();
    }
}
