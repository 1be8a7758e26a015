/*
 * Shows a dialogue holon made of a front and a back part, built from inline templates in a
 * headless app, and checks the pair after 0.3 s and after 0.6 s.
 */
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class PortraitTests
{
    [Fact]
    public void A_portrait_of_two_parts_moves_as_one_and_each_part_has_its_own_picture()
    {
        using var app = App.Headless();
        Templates.Add("""
            <Templates>
              <Ui name="Cloak" />
              <Ui name="Pair">
                <MultiSpriteDialogueHolon defaultDialougeHolon="#front" backDialogueHolon="#back" />
                <Ui name="front"><TweenDialogueHolon imageBlueprintRoot="#self" defaultPosition="50 0" showHideDuration="0.2" /></Ui>
                <Ui name="back"><TweenDialogueHolon imageBlueprintRoot="#self" defaultPosition="40 0" showHideDuration="0.5" /></Ui>
              </Ui>
            </Templates>
            """);
        var pair = Templates.Make("Pair").Get<MultiSpriteDialogueHolon>()!;
        var (front, back) = ((UiRect)pair.Transform.Child("front")!, (UiRect)pair.Transform.Child("back")!);

        // Only the back part gets a picture, so later it has one child and the front has none.
        pair.ChangeCharacterImage(DialogueHolonSpriteType.BackSprite, Templates.Get("Cloak"));
        pair.DoAction(DialogueObjectActionType.Show, "");
        app.Step(0.3f);
        // After 0.3 s the front, with its 0.2 s, is through and the back, with its 0.5 s, is not:
        // the pair plays until its slower part is done.
        Assert.Equal((0, 1, true), (front.ChildCount, back.ChildCount, pair.IsActionPlaying()));

        app.Step(0.3f);
        Assert.Equal((50, 40, false), (front.AnchoredPosition.X, back.AnchoredPosition.X, pair.IsActionPlaying()));
    }
}
