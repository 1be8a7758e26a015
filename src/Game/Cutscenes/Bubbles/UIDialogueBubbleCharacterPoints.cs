namespace Brisvale.Game;

/// <summary>The tail of a bubble. It stays with the character when the bubble is held at the edge of the screen.</summary>
public sealed class UIDialogueBubbleCharacterPoints : UIMapAttachedElement
{
    // Set by the template.
    public SceneObject Spots;

    public void Show(BaseCharacter character)
    {
        SetTarget(character.Picture, character.dialogueOffset);
        Host.SetActive(true);
        UpdateState();
    }

    public void Hide() => Host.SetActive(false);

    public void EnableSpots(bool value) => Spots.SetActive(value);
}
