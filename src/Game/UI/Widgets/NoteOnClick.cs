namespace Brisvale.Game;

/// <summary>Tells what it is about when it is clicked, since there is nothing to press.</summary>
public sealed class NoteOnClick : Behaviour
{
    // Set by the template.
    public string sheet;
    public string key;

    protected override void OnPointerClick(PointerEvent e) => PassingNote.Show(this, Language.Get(key, sheet));
}
