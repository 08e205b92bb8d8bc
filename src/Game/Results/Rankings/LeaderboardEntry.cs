using System.Numerics;
using Zarn.EventScreens;
using Zarn.SportsData;
using Zarn.SportsData.Leaderboards;
using Zarn.UI.Avatars;
using Zarn.UI.Football;
using Zarn.UI.Pennants;

namespace Zarn.Results.Rankings;

/// <summary>A manager in a ranking. The list uses the same entry for one after another.</summary>
internal sealed class LeaderboardEntry : Element
{
    /// <summary>All are equally high.</summary>
    public const float RowHeight = 128;

    private const float RankWidth = 108, PictureGap = 28, PictureSize = 88, PennantHeight = 42, PennantRight = -14, PennantBelow = 6;

    private static readonly ColorSetting[] _medals = [Palette.Gold, Palette.Silver, Palette.Bronze];

    private readonly IOtherManagers _managers;
    private readonly LocalizedText _rank = new(TextStyle.Head) { Width = RankWidth };
    private readonly LocalizedText _points = new(TextStyle.Head);
    private readonly Art _avatar = new() { Place = Place.Fill() };
    private readonly Element _pennant = new() { Place = new Place(Vector2.One, Vector2.One, Vector2.One, new(-PennantRight, PennantBelow), new(Place.Auto)) };
    private readonly ListRow _row;
    private LeaderBoardScore? _shown;

    /// <param name="managers">Who they are.</param>
    /// <param name="pressed">Told whom the player wants to know more about.</param>
    public LeaderboardEntry(IOtherManagers managers, Action<LeaderBoardScore> pressed)
    {
        _managers = managers;
        _row = new ListRow(TextData.Empty)
        {
            Place = Place.Fill(),
            Picture = new Row
            {
                Gap = PictureGap,
                Children = [_rank, new Element { Place = Place.At(0, 0, PictureSize, PictureSize), Children = [new AvatarFrame(PictureSize, _avatar), _pennant] }],
            },
            Right = [_points],
            LeadsOn = true,
            Press = () => pressed(_shown!),
        };
        Children = [_row];
    }

    /// <summary>Shows a manager; nobody as long as the league hasn't told who it is.</summary>
    public void Show(LeaderBoardScore? manager)
    {
        _row.Active = manager is not null;
        if (manager is null || manager == _shown)
            return;
        _shown = manager;
        bool isOnPodium = manager.Position <= _medals.Length;
        _rank.TextData = NumberLocalizationHelper.FormatNumber(manager.Position);
        _rank.Color = isOnPodium ? _medals[Math.Max(manager.Position, 1) - 1] : Palette.TextDiamond3;
        _rank.Style = _points.Style = isOnPodium ? TextStyle.Title : TextStyle.Head;
        _points.TextData = EventTexts.Points(manager.Score);
        _avatar.Artwork = PlayerAvatar.Of(manager);
        _row.Title = manager.NameText;
        _row.Detail = _managers.GetLevelText(manager);
        _row.IsOwn = _managers.IsSelf(manager.PlayerId);
        _pennant.Children = _managers.GetPennant(manager.PlayerId) is { } look ? [new Pennant(look, PennantHeight)] : null;
    }
}
