// Nothing in the game has it: an aid for scenes that are put together by hand.
namespace Brisvale.Game;

/// <summary>Moves the objects of one list to those of another.</summary>
public sealed class LevelItemPosCopy : Behaviour
{
    // Set by the template.
    public List<Transform> listCopySource = [];
    public List<Transform> listCopyCurrent = [];

    public void CopyPos()
    {
        if (listCopySource.Count != listCopyCurrent.Count)
        {
            Log.Error($"{listCopySource.Count} places for {listCopyCurrent.Count} objects: nothing is moved", this);
            return;
        }

        for (var i = 0; i < listCopySource.Count; i++) listCopyCurrent[i].Position = listCopySource[i].Position;
    }
}
