/*
 * Pairs language codes with sprites in a data asset; LocalizedImage keeps entries of the same
 * type.
 */
namespace Brisvale.Game;

/// <summary>The flags of languages.</summary>
public sealed class LanguageIconSettings : DataAsset
{
    public List<LanguageIcon> icons = [];

    public struct LanguageIcon
    {
        [Unique] public LanguageCode code;
        public Sprite? icon;
    }
}
