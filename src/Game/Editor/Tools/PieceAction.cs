using Match3Engine;

namespace Brisvale.Game;

/// <summary>Any of the special pieces: a click on the tool shows them all.</summary>
public sealed class PieceAction : ChipAction
{
    // Set by the template.
    public Picture icon;

    Match3BlueprintData? piece;

    protected override int ChipId => piece!.cId;

    public override void SetAction() => Host.FindUp<UICreatorWindow>()!.Host.Find<PiecePicker>(inactive: true)!.Open(this);

    public void Choose(Match3BlueprintData chosen, Sprite? picture)
    {
        (piece, icon.Sprite, caption) = (chosen, picture, chosen.blueprintName);
        base.SetAction();
    }
}
