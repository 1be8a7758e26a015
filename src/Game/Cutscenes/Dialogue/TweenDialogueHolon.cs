/*
 * Slides a portrait between four positions and swaps the picture cloned under imageBlueprintRoot.
 * DoAction keeps the slide in _lastTween, while Emphasize runs the scaling apart from it, and
 * IsActionPlaying looks at the slide alone.
 */
namespace Brisvale.Game;

/// <summary>A portrait that slides in, and steps back into the shade while it listens.</summary>
public sealed class TweenDialogueHolon : BaseDialogueHolon
{
    // Set by the template.
    public UiRect imageBlueprintRoot;
    public Vector2 hiddenPosition, defaultPosition, activeDialoguePosition, passiveDialoguePosition;
    public float showHideDuration, activePassiveDuration;
    public float passiveScale = 1;
    public Rgba passiveColor = Rgba.White;

    Motion? _lastTween;
    Motion? scaling;
    SceneObject? _goCharacterImage;

    public override void DoAction(DialogueObjectActionType actionType, string actionValue)
    {
        var rect = (UiRect)Transform;
        // Stopped first, so that two tweens don't pull at one position; the next slide starts
        // where this one left the rect.
        _lastTween?.Kill();
        if (actionType == DialogueObjectActionType.Show)
        {
            // Zero seconds brings back full size and colour at once, undoing an earlier
            // MakePassive before the portrait slides in from hiddenPosition.
            Emphasize(true, 0);
            rect.AnchoredPosition = hiddenPosition;
        }
        else if (actionType is DialogueObjectActionType.MakeActive or DialogueObjectActionType.MakePassive)
        {
            Emphasize(actionType == DialogueObjectActionType.MakeActive, activePassiveDuration);
        }

        // Hide leaves scale and colour as they are; an undefined action leaves null here, so
        // nothing counts as playing.
        _lastTween = actionType switch
        {
            DialogueObjectActionType.Show => Tween.Place(rect, defaultPosition, showHideDuration),
            DialogueObjectActionType.Hide => Tween.Place(rect, hiddenPosition, showHideDuration),
            DialogueObjectActionType.MakeActive => Tween.Place(rect, activeDialoguePosition, activePassiveDuration),
            DialogueObjectActionType.MakePassive => Tween.Place(rect, passiveDialoguePosition, activePassiveDuration),
            _ => null,
        };
    }

    public override void ChangeCharacterImage(DialogueHolonSpriteType spriteType, SceneObject? template)
    {
        if (_goCharacterImage != null)
        {
            // Off at once, so that nobody takes it for the new one.
            _goCharacterImage.SetActive(false);
            Destroy(_goCharacterImage);
        }

        _goCharacterImage = template == null ? null : Clone(template, imageBlueprintRoot);
    }

    public override bool IsActionPlaying() => _lastTween is { Playing: true };

    void Emphasize(bool isActive, float seconds)
    {
        var scale = isActive ? Vector3.One : new Vector3(passiveScale, passiveScale, 1);
        // Killed even when the scale is set at once, or a running tween would overwrite it.
        scaling?.Kill();
        if (seconds > 0) scaling = Tween.Scale(Transform, scale, seconds);
        else Transform.LocalScale = scale;
        // The colour changes at once, whatever the seconds, and only on the picture held now.
        if (_goCharacterImage != null && _goCharacterImage.Find<Graphic>() is { } picture) picture.Color = isActive ? Rgba.White : passiveColor;
    }
}
