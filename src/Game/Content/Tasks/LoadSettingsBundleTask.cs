namespace Brisvale.Game;

/// <summary>The settings hold the texts, too: newer ones are read at once.</summary>
public sealed class LoadSettingsBundleTask(string bundleName) : LoadInitialBundleTask(bundleName)
{
    public override void DoPostAction()
    {
        if (Language.HasNewerSheets()) Language.SwitchLanguage(Language.CurrentLanguage(), ignoreCurrent: true);
    }
}
