namespace Brisvale.Game;

/// <summary>The trees, plants and things of an area, and the clouds that cover it while it is closed.</summary>
public sealed class TownScenery : DataAsset
{
    /// <summary>The path of the one around the valley, which is always there.</summary>
    public const string Rim = "Town/rim";

    public List<Prop> props = [], clouds = [];

    public sealed class Prop
    {
        public Sprite? sprite;
        public Vector2 at;
        public float height, scale = 1;
        public Rgba color = Rgba.White;
        public int order;

        /// <summary>What it covers; see <see cref="TownSpace.ToPicture"/>.</summary>
        public Rect Extent
        {
            get
            {
                var (foot, quad) = (TownSpace.ToPicture(TownSpace.ToWorld(at, height)), sprite == null ? default : sprite.Quad);
                return Rect.Between(foot + quad.Min * scale, foot + quad.Max * scale);
            }
        }

        public SpriteView Make(Transform parent)
        {
            var thing = new SceneObject("prop", parent);
            thing.Transform.LocalPosition = TownSpace.ToWorld(at, height);
            thing.Transform.LocalAngles = TownSpace.Upright;
            thing.Transform.LocalScale = new Vector3(scale);
            var view = thing.Add<SpriteView>();
            (view.Sprite, view.Color, view.Order) = (sprite, color, order);
            return view;
        }
    }
}
