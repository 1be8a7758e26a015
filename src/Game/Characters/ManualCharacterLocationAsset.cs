namespace Brisvale.Game;

/// <summary>Puts a character where it stands, as a part of the scenery: no cutscene knows it.</summary>
public class ManualCharacterLocationAsset : Behaviour
{
    /// <summary>Its template.</summary>
    public string characterName = "";

    BaseCharacter? m_Character;

    public void Spawn()
    {
        Remove();
        if (GameController.HasInstance) m_Character = GameController.Instance!.InstantiateCharacter(characterName, Transform.Position, Transform.Angles);
    }

    public void Remove()
    {
        if (m_Character != null) Destroy(m_Character.Host);
    }
}
