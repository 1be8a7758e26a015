/*
 * Names the counters of the badge tree; badges, their spawners and the pages they lead to use
 * these values to meet.
 */
namespace Brisvale.Game;

public static class UINotificationNames
{
    public enum Names
    {
        MainJournal = 0,
        JournalMenu = 1,
        JournalNode = 2,
        BusinessMenu = 3,
        BusinessNode = 4,
        AreasMenu = 5,
        AreasNode = 6,
        PhotosMenu = 7,
        PhotosNode = 8,
        Bag = 9,
        StrongBox = 10,
        DailyGift = 11,
        DailyBonus = 12,
        TrainingNode = 13,
    }
}
