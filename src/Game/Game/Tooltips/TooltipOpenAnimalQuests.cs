/*
 * Acts as a click on the HUD's animal areas button; without a HUD nothing happens.
 */
using Brisvale.Game;

namespace Tooltips;

public sealed class TooltipOpenAnimalQuests : TooltipData
{
    public override void Show() => UIGameWindow.Current?.OnAnimalAreasButtonClick();
}
