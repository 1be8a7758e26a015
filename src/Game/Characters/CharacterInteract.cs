namespace Brisvale.Game;

/// <summary>A tap on a character, who answers unless a cutscene plays.</summary>
public sealed class CharacterInteract : InteractableObject3D
{
    public MainCharacterAI? targetCharacter;

    public override void OnClick(PointerEvent e)
    {
        base.OnClick(e);
        if (targetCharacter != null && !ActionManager.IsPlaying) targetCharacter.StartClickAction();
    }
}
