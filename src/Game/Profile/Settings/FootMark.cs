using Zarn.UI.Stadium;

namespace Zarn.Profile.Settings;

/// <summary>The name of the game, faint at the foot of a page of settings.</summary>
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
