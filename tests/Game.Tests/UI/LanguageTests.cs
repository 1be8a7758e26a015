/*
 * Checks how texts and pictures follow the language, from reading a sheet and looking up keys to
 * plural forms, durations and names put into dialogue. The tests that only parse or format need
 * nothing prepared, while lookups, labels and pictures rely on the app that is started before each
 * test and ended by Dispose.
 */
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class LanguageTests : IDisposable
{
    readonly App app = App.Headless(seed: 7);

    public void Dispose() => app.Dispose();

    [Fact]
    public void Texts_are_found_by_sheet_and_key()
    {
        Assert.Equal(LanguageCode.EN, Language.CurrentLanguage());
        Assert.Equal("Cancel", Language.Get("Cancel"));
        Assert.Equal("#!#nothing#!#", Language.Get("nothing", "Common"));
        // Read after the missing key, so the difference of one belongs to the missing sheet alone.
        // A missing key comes back between marks, a missing sheet gives an empty text.
        var errors = Log.Errors;
        Assert.Equal("", Language.Get("Cancel", "Nowhere"));
        Assert.Equal(errors + 1, Log.Errors);
        // Neither a switch to the language already in use nor one to AA counts as a switch.
        Assert.False(Language.SwitchLanguage(LanguageCode.EN, ignoreCurrent: false));
        Assert.False(Language.SwitchLanguage(LanguageCode.AA, ignoreCurrent: false));
    }

    [Fact]
    public void A_label_follows_its_key_and_a_picture_without_a_version_in_the_language_stays()
    {
        Templates.Add("""
            <Ui name="Sign">
              <Label /><TMPLocalize textKey="Cancel" />
              <Ui name="art"><Picture /><LocalizedAsset localizeTarget="#self" /></Ui>
            </Ui>
            """);
        var sign = Templates.Make("Sign");
        var (label, localize, picture) = (sign.Get<Label>()!, sign.Get<TMPLocalize>()!, sign.Transform.Child(0)!.Host.Get<Picture>()!);
        var texture = picture.Texture = Assets.Load<Texture>("board-frame");
        // This step lets the label take its first text, "Cancel". The new key then changes nothing
        // until the language is switched or announced anew.
        app.Step(1 / 60f);
        localize.SetTextKey("LevelWindow.Play", "Match3");
        Assert.Equal("Cancel", label.Text);
        Language.OnLanguageSwitch();
        Assert.Equal(Language.Get("LevelWindow.Play", "Match3"), label.Text);
        Assert.True(texture != null && picture.Texture == texture);
        Assert.Contains(LanguageCode.EN, Language.GetLanguages());
    }

    [Fact]
    public void A_texture_gives_way_to_the_one_of_that_name_in_the_language()
    {
        Templates.Add("""<Ui name="Box"><Picture texture="meta/mended/letterbox" /><LocalizedAsset localizeTarget="#self" /></Ui>""");
        var own = Assets.Load<Texture>("Languages/Assets/EN/letterbox");
        // Without this, two missing textures would count as the same and the next check would pass
        // on null.
        Assert.NotNull(own);
        Assert.Same(own, Templates.Make("Box").Get<Picture>()!.Texture);
    }

    [Fact]
    public void A_sheet_holds_entries_at_any_depth_and_the_last_one_counts()
    {
        // The key is the value of the first attribute, whatever its name, so the second "c" is not
        // taken for "x". Elements not called entry are passed over.
        const string sheet = """
            <sheet><group><entry anything="a">  &amp;lt;b&amp;gt; two
            lines </entry></group><entry k="b"/><entry k="c">old</entry><entry k="c" b="x">new</entry><other k="d">no</other></sheet>
            """;
        var texts = new List<(string, string)>(LanguageSheet.Read(sheet));
        // The text is trimmed and keeps its inner line break. The markup is unescaped twice: the
        // XML reader turns "&amp;lt;" into "&lt;", and a second pass into "<". Both entries for
        // "c" come out in their order, so a reader that overwrites keeps "new".
        Assert.Equal([("a", "<b> two\nlines"), ("b", ""), ("c", "old"), ("c", "new")], texts);
        Assert.Equal("&lt;", "&amp;lt;".UnescapeXML());
    }

    /// <summary>
    /// A quote opens at the start or after a space, a bracket or a tag, and closes elsewhere. The
    /// last one follows the tag br, so it opens although the text ends there.
    /// </summary>
    [Fact]
    public void A_text_that_was_typed_plainly_is_printed_well()
    {
        var (_, text) = Assert.Single(LanguageSheet.Read("""<entry key="a">"Isn't it?" ("No.") ... It says "none"&lt;br&gt;"</entry>"""));
        Assert.Equal("“Isn’t it?” (“No.”) … It says “none”<br>“", text);
    }

    /// <summary>
    /// The patterns are split at ";" and the index of the first match becomes the form; with no
    /// match it is the number of patterns. "(" is no valid expression, yet keeps its index: 2
    /// matches the second pattern and gives pf1, 3 matches none and gives pf2.
    /// </summary>
    [Theory]
    [InlineData("^1$", 1, "x.pf0")]
    [InlineData("^1$", 11, "x.pf1")]
    [InlineData("^1$;", 11, "x.pf1")]
    [InlineData("(;2$", 2, "x.pf1")]
    [InlineData("(;2$", 3, "x.pf2")]
    public void The_first_pattern_that_matches_tells_the_plural_form(string patterns, int number, string key) =>
        Assert.Equal(key, new PluralisationForms(patterns).GetPluralizedKey("x", $"{number}"));

    /// <summary>
    /// A smaller unit is shown even when it is 0, and below a minute there is only one. 90,000
    /// seconds are 86,400 + 3,600, so 1d 1h.
    /// </summary>
    [Theory]
    [InlineData(59, "59s")]
    [InlineData(60, "1m 0s")]
    [InlineData(3600, "1h 0m")]
    [InlineData(90_000, "1d 1h")]
    public void A_duration_has_its_two_largest_units(int seconds, string text) => Assert.Equal(text, TextUtils.SecondsToText(seconds));

    [Fact]
    public void A_player_name_with_tags_leaves_the_rest_of_the_line_alone()
    {
        // The name carries a tag on purpose. It must appear as plain letters, and the colour
        // around it must still end behind it. For "pet" there is no input, so the key itself is
        // shown.
        new SceneObject("game").Add<GameController>().SetUserInputDict([new UserData.UserInput { key = "name", name = "<size=900>Max" }]);
        var line = TextUtils.ReplaceDialogueTextByUserInput("Hello %name%, meet %pet%.");
        Assert.Equal("Hello <size=900>Max, meet pet.", Markup.Plain(line));
        Assert.StartsWith("Hello <color=#FFF247FF>", line);
        Assert.Contains("<color=>pet</color>", line);
    }
}
