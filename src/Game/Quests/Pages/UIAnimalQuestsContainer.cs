namespace Brisvale.Game;

/// <summary>The quests of an animal area, without those of events.</summary>
public sealed class UIAnimalQuestsContainer : UIQuestsContainer
{
    public override void AddAvalailableQuests(bool needAnimation) => AddOwnQuests(needAnimation);
}
