/*
 * Gets the asset with all letters; callers must handle null.
 */
namespace Brisvale.Game;

public static partial class ResourceManager
{
    public static Mails? GetAllMails() => BundleFirst<Mails>("Mails");
}
