using System.Linq;

namespace Brisvale.Game;

/// <summary>Achievements and the leaderboard. The desktop has no games service, so nothing is reported there.</summary>
public static class SocialServices
{
    public enum AchievementIds
    {
        CompleteTutorial = 0,
        Complete3LevelWithOutFail = 1,
        Complete5LevelWithOutFail = 2,
        Complete10LevelWithOutFail = 3,
        Complete15LevelWithOutFail = 4,
        UseAnyPowerOutsideTutorial = 5,
        UnlockBooster1 = 6,
        UnlockBooster2 = 7,
        UnlockBooster3 = 8,
        UnlockBooster4 = 9,
        UnlockBooster5 = 10,
        UnlockBooster6 = 11,
        RestoreLocation1 = 12,
        RestoreLocation2 = 13,
        RestoreLocation3 = 14,
        UnlockBooster0 = 15,
    }

    static List<AchievementData>? _achievementsData;

    /// <summary>Set by whoever starts the app, on a platform that has one.</summary>
    public static ISocialServicePlatform? SocialServicesPlatform { get; set; }

    static List<AchievementData> Table => _achievementsData ??=
    [
        .. (JsonTree.Parse(Assets.Load<TextAsset>("achievementsData")?.Text)?.Items ?? [])
            .Select(x => new AchievementData(x["uid"]?.Text ?? "", x["gplayId"]?.Text ?? "", x["iosId"]?.Text ?? "")),
    ];

    public static void PostLevelToLeaderBoard(int level)
    {
        if (SocialServicesPlatform is not { } platform || !platform.IsAuthenticated()) return;
        var board = OperatingSystem.IsIOS() ? ConstantsSocial.LEADERBOARD_LEVELS_ID_IOS : ConstantsSocial.LEADERBOARD_LEVELS_ID_ANDROID;
        platform.ReportScore(level, board, success => Log.Info($"level reported to the leaderboard: {success}"));
    }

    /// <summary>The record notes it, with whether the service has taken it.</summary>
    public static void CompleteAchievement(AchievementIds id)
    {
        if (SocialServicesPlatform is not { } platform || !platform.IsAchievementsSupported()) return;
        if (platform.IsAuthenticated()) platform.ReportProgress(Table.Find(x => x.Uid == id.ToString()), Note);
        else Note(false);

        void Note(bool success) => StorageController.Instance!.Progress.CompletedAchievements.Add(new() { id = id, value = success });
    }

    /// <summary>An achievement's name here, and in the services.</summary>
    public readonly record struct AchievementData(string Uid, string GplayId, string IosId);
}
