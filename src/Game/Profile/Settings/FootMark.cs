using Zarn.UI.Stadium;

namespace Zarn.Profile.Settings;

/// <summary>The game's name in faint letters at the foot of a settings page.</summary>
internal sealed class FootMark : Row
{
    private const float MarkHeight = 64, AboveFoot = 96;

    public FootMark()
    {
        Place = Place.Bottom(AboveFoot, MarkHeight);
        Along = Align.Centre;
        Children = [new Wordmark(MarkHeight) { Color = Palette.Default_4 }];
    }
}
