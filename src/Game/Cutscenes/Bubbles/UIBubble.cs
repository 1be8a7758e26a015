namespace Brisvale.Game;

/// <summary>Floats over a character. Whoever shows it hides it; while it is off, its pool may hand it out again.</summary>
public abstract class UIBubble : UIMapAttachedElement
{
    const float Margin = 12;

    // Set by the template.
    public UIDialogueBubbleCharacterPoints? bubbleSpots;

    /// <summary>Pushed further than this from its character, it shows no tail.</summary>
    public float distToSpots = 1;

    Transform? _characterTransform;
    bool staysOnScreen;

    /// <summary>None while it is hidden, and when its character has gone.</summary>
    public Transform? Speaker => _characterTransform == null ? null : _characterTransform;

    public abstract void SetData(string text);

    public void Show(BaseCharacter character, string text)
    {
        staysOnScreen = character.CharacterAI != null && character.CharacterAI.MainCharacter;
        _characterTransform = character.Transform;
        SetTarget(character.Picture, character.dialogueOffset);
        SetData(text);
        if (bubbleSpots != null) bubbleSpots.Show(character);
        Host.SetActive(true);
        TweenPlayer.Restart(Host);
        // A new one gets no late tick in its first frame.
        UpdateState();
    }

    public void Hide()
    {
        _characterTransform = null;
        if (bubbleSpots != null) bubbleSpots.Hide();
        Host.SetActive(false);
    }

    public override void UpdateState()
    {
        var own = (UiRect)Transform;
        // It stays its owner's when the character has gone, but out of sight.
        if (_characterTransform == null) own.AnchoredPosition = new Vector2(-1000);
        else base.UpdateState();
        var anchor = own.AnchoredPosition;
        if (staysOnScreen && _characterTransform != null)
        {
            var room = ((UiRect)own.Parent!).Rect.Size;
            own.AnchoredPosition = Vector2.Min(Vector2.Max(anchor, new Vector2(Margin) - own.Rect.Min), room - new Vector2(Margin) - own.Rect.Max);
        }

        if (_characterTransform != null && own.Parent!.Host.Get<UIBubbles>() is { } all) own.AnchoredPosition += all.WayOffPanels(UIBubbles.AreaOf(own));
        if (bubbleSpots != null) bubbleSpots.EnableSpots(_characterTransform != null && Vector2.Distance(anchor, own.AnchoredPosition) <= distToSpots);
    }
}
