namespace Brisvale.Game;

/// <summary>On the home of some animals: once their area is open, a tap shows its quests.</summary>
public sealed class AnimalArea : InteractableObject3D
{
    // Set by the template.
    public string key = "";

    public override void OnClick(PointerEvent e)
    {
        if (ActionManager.IsPlaying || GameController.Instance?.Journal.GetAnimalArea(key) is not { Unlocked: true }) return;
        if (UIMainController.Instance.GetWindow<UIAnimalAreaWindow>(UIConstants.WINDOW_ANIMAL_AREA) is not { } window) return;
        window.AnimalArea = this;
        window.OpenWindow();
        UIGameWindow.Current?.HideBehind(window);
    }
}
