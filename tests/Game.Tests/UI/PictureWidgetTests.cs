/*
 * Checks small picture components by setting their fields or calling them directly, then reading
 * back the sprite, position, scale or input state they leave. xUnit makes a new instance of the
 * class for every test case, so each one gets its own stage and a bare picture under the root of
 * the windows, and Dispose ends that stage. Components that act by themselves need frames from
 * stage.Play after their fields are set, while those called by a method are checked at once.
 */
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Small components that choose, place, scale or hide what is on their object.</summary>
public sealed class PictureWidgetTests : IDisposable
{
    readonly WindowStage stage = new();
    readonly Picture picture;

    public PictureWidgetTests() => picture = UiRect.Make("picture", stage.Root.windowsRoot).Host.Add<Picture>();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(LanguageCode.EN, true)]
    [InlineData(LanguageCode.DE, false)]
    public void Only_the_picture_of_the_current_language_is_taken(LanguageCode code, bool isTaken)
    {
        // The two sprites hold the same values, so only Assert.Same can tell which of them the
        // picture has.
        var (usual, own) = (MakeSprite(), MakeSprite());
        picture.Sprite = usual;
        var image = picture.Host.Add<LocalizedImage>();
        (image.image, image.icons) = (picture, [new() { code = code, icon = own }]);
        stage.Play(0.1f);

        Assert.Same(isTaken ? own : usual, picture.Sprite);
    }

    [Fact]
    public void A_random_icon_can_be_any_of_its_sprites()
    {
        Sprite[] sprites = [MakeSprite(), MakeSprite(), MakeSprite()];
        HashSet<Sprite?> seen = [];
        // Every round adds another component and gives it three frames to choose. Twenty rounds
        // make it very unlikely that one of three sprites is left out.
        for (var i = 0; i < 20; i++)
        {
            picture.Host.Add<UIRandomizeIcon>().sprites = sprites;
            stage.Play(0.05f);
            seen.Add(picture.Sprite);
        }

        Assert.True(seen.SetEquals(sprites));
    }

    [Theory]
    [InlineData(1, -50)]
    [InlineData(-1, 50)]
    public void The_pivot_of_a_sprite_lies_on_the_anchor_also_when_mirrored(float scale, float x)
    {
        // The sprite is 100 by 100 with its pivot at (0.5, 0.25), so the picture must move by
        // (-50, -25). A scale of -1 turns the sideways part into +50 and leaves the height alone.
        picture.UiRect.LocalScale = new Vector3(scale, 1, 1);
        picture.Host.Add<UIImageWithAnchor>().SetSprite(MakeSprite());

        Assert.Equal(new Vector2(x, -25), picture.UiRect.AnchoredPosition);
    }

    [Fact]
    public void Objects_elsewhere_come_and_go_with_their_master()
    {
        var other = new SceneObject("other");
        picture.Host.Add<UISubObject>().objects = [other];
        foreach (var isOn in new[] { false, true })
        {
            picture.Host.SetActive(isOn);
            Assert.Equal(isOn, other.Active);
            // The other object is no child of the picture. It is set the wrong way on purpose, so
            // that ForceUpdate has something to put right.
            other.SetActive(!isOn);
            picture.Host.Get<UISubObject>()!.ForceUpdate();
            Assert.Equal(isOn, other.Active);
        }
    }

    [Fact]
    public void A_hidden_group_takes_input_until_it_is_switched_off()
    {
        var alpha = picture.Host.Add<UICanvasGroupAlpha>();
        var group = alpha.canvasGroup = picture.Host.Add<UiGroup>();
        // Hiding takes the alpha to 0 and leaves the input on; only SetActive(false) ends the
        // input.
        alpha.Hide(true);
        Assert.Equal((0f, true), (group.Alpha, group.TakesInput));
        alpha.SetActive(false);
        Assert.False(group.TakesInput);
        alpha.SetActive(true);
        Assert.Equal((1f, true), (group.Alpha, group.TakesInput));
    }

    [Fact]
    public void What_was_made_for_a_wider_screen_is_enlarged()
    {
        var scaler = picture.Host.Add<UIScaler>();
        scaler._camera = new SceneObject("camera").Add<Camera>();
        // A default aspect of twice the camera's gives a scale of 2 in width and height, with the
        // depth left at 1.
        scaler.defaultAspect = 2 * scaler._camera.Aspect;
        scaler.SetScale();

        Assert.Equal(new Vector3(2, 2, 1), picture.UiRect.LocalScale);
    }

    [Fact]
    public void Only_the_tween_of_the_given_name_plays()
    {
        Templates.Add("""
            <Ui name="Bell">
              <UITweenElementAnimation goTargets="#self" />
              <TweenPlayer id="grow" of="Scale" to="2" time="0.2" />
              <TweenPlayer id="shrink" of="Scale" to="0" time="0.2" />
            </Ui>
            """);
        var bell = Templates.Make("Bell").Get<UITweenElementAnimation>()!;
        stage.Play(0.5f);
        bell.PlayAnimation("grow");
        Assert.Equal((true, false), (bell.IsAnimationPlaying("grow"), bell.IsAnimationPlaying("shrink")));
        stage.Play(0.5f);
        // A final scale of 2 also shows that "shrink", which ends at 0, did not run along.
        Assert.Equal((false, 2f), (bell.IsAnimationPlaying("grow"), bell.Transform.LocalScale.X));
    }

    static Sprite MakeSprite()
    {
        var whole = new Rect(0, 0, 100, 100);
        return new Sprite(Texture.White, whole, new Vector2(100), whole, new Vector2(0.5f, 0.25f));
    }
}
