using Material.Icons;
using Zarn.GameCenter.Games;
using Zarn.Online.Parameters;
using Zarn.SportsData.Leaderboards;

namespace Zarn.GameCenter;

/// <summary>The player's place among all managers. After a change an arrow shows the direction until the next play.</summary>
internal sealed class OwnPlace : Row
{
    private const float ArrowSize = 44;

    private readonly LocalizedText _place = new(TextStyle.Title);
    private readonly Icon _arrow = new(MaterialIconKind.ArrowUpBold, Palette.Positive, ArrowSize) { Active = false };
    private readonly bool _showsAll;
    private int _position;

    public OwnPlace(WatchedEvent watched)
    {
        // Without medals the place is all that the player plays for.
        _showsAll = !watched.Services.Events.Switches.GetFeatureSwitch(FeatureSwitch.ScoreTargets);
        Gap = 8;
        Across = Align.End;
        Children = [_arrow, _place];
        Follow(new GamesOfEvent(watched.Event, watched.Services.Plays), _ => _arrow.Active = false);
        Follow(watched.Place, Show);
    }

    private void Show(ProfileLeaderBoardScore? own)
    {
        _place.TextData = OwnRank.TextOf(own, _showsAll);
        int before = _position;
        _position = own?.Position ?? 0;
        if (before == 0 || _position == 0 || before == _position)
            return;
        bool isBetter = _position < before;
        _arrow.Active = !_place.TextData.IsNullOrEmpty;
        (_arrow.Kind, _arrow.Color) = isBetter ? (MaterialIconKind.ArrowUpBold, Palette.Positive) : (MaterialIconKind.ArrowDownBold, Palette.Negative);
    }
}
