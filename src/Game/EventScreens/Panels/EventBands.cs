using Material.Icons;
using Zarn.Engine.Pictures;
using Zarn.Events;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.UI.Football;
using Zarn.UI.Lineups;
using Zarn.UI.Pictures;

namespace Zarn.EventScreens.Panels;

/// <summary>Makes the band at the top of an event: the teams of its game, the name if it has several games, or a picture from the league.</summary>
internal static class EventBands
{
    private const float SmallBadge = 48;

    /// <summary>The band of a panel in a list.</summary>
    public static Element Make(ZarnEvent zarnEvent, (int Home, int Away)? score = null)
    {
        Element band = zarnEvent.ScheduleList is [var game] && GetTeams(game) is { } teams
            ? new GameBand(teams.Home, teams.Away) { Score = score }
            : MakeOfGames(zarnEvent);
        return zarnEvent.IsSpecialEvent ? new SpecialEventVisual(zarnEvent, band) : band;
    }

    /// <summary>The band of an event with several games.</summary>
    public static NameBand MakeOfGames(ZarnEvent zarnEvent) =>
        new(zarnEvent.NameText(), Texts.Events_GameCount(zarnEvent.ScheduleList.Count), GetGames(zarnEvent));

    /// <summary>The band of a page: with the teams' names, or with a stripe for each of several.</summary>
    public static Element MakeLarge(ZarnEvent zarnEvent, float height)
    {
        Element band = zarnEvent.ScheduleList is [var game] && GetTeams(game) is { } teams
            ? new GameBand(teams.Home, teams.Away, height, withNames: true)
            : new SeveralGamesBand(GetGames(zarnEvent));
        return zarnEvent.IsSpecialEvent ? new SpecialEventVisual(zarnEvent, band) : band;
    }

    /// <summary>Two small badges for a message; empty for an event with several games.</summary>
    public static Element MakeBadges(ZarnEvent zarnEvent) => zarnEvent.ScheduleList is [var game] && GetTeams(game) is { } teams
        ? MakePair(teams, SmallBadge)
        : new Icon(MaterialIconKind.Stadium, Palette.TextDiamond2, 88);

    /// <summary>The badges of a game's teams, each in the jersey that it wears there.</summary>
    internal static Row MakePair((TeamLook Home, TeamLook Away) teams, float side) => new()
    {
        Gap = 8,
        Children = [new Art(new TeamBadge(teams.Home), side), new Art(new TeamBadge(new Kit(teams.Away, OnTheRoad: true)), side)],
    };

    /// <summary>The teams of all games, without those that this version doesn't know.</summary>
    public static IReadOnlyList<(TeamLook Home, TeamLook Away)> GetGames(ZarnEvent zarnEvent) => [.. zarnEvent.ScheduleList.Select(GetTeams).OfType<(TeamLook Home, TeamLook Away)>()];

    /// <summary>The looks of a game's teams; null when this version doesn't know one of them.</summary>
    public static (TeamLook Home, TeamLook Away)? GetTeams(GameplaySchedule game) =>
        TeamsDatas.GetTeamDataById(game.HomeTeam)?.Look is { } home && TeamsDatas.GetTeamDataById(game.AwayTeam)?.Look is { } away ? (home, away) : null;
}

/// <summary>
/// The league's picture and logos for a special event. Until they are loaded, and if there are none, the usual band is shown, or nothing that
/// takes room.
/// </summary>
internal sealed class SpecialEventVisual : Element
{
    private const float LogoMargin = 16;

    /// <summary>The pictures that the log has named as missing, because every list of events asks for them.</summary>
    private static readonly HashSet<string> _missing = [];

    private readonly Box _plain = new(Palette.Default_3) { Place = Place.Fill(), Active = false };
    private readonly Image _background = new() { Place = Place.Fill(), Fit = Fit.Cover };
    private readonly Image _logo = new() { Place = new Place(new(0, 0), new(0.5f, 1), default, new(LogoMargin, LogoMargin), new(-2 * LogoMargin, -2 * LogoMargin)) };
    private readonly Image _secondLogo = new() { Place = new Place(new(0.5f, 0), new(1, 1), default, new(LogoMargin, LogoMargin), new(-2 * LogoMargin, -2 * LogoMargin)) };

    static SpecialEventVisual() => Statics.OnReset(_missing.Clear);

    /// <summary>Fills its parent.</summary>
    public SpecialEventVisual(ZarnEvent zarnEvent, Element? usual = null)
    {
        Place = Place.Fill();
        Active = usual is not null;
        Children = [usual ?? new Element(), _plain, _background, _logo, _secondLogo];
        Forget(Load(zarnEvent.UIData));
    }

    private async Task Load(UIData pictures)
    {
        Sprite? background = await LoadPicture(pictures.BackgroundImage, LogCategory.Inventory, "{0}.png background event image failed to load. Result: {1}");
        Sprite? logo = await LoadLogo(pictures.TitleImage), secondLogo = await LoadLogo(pictures.TitleImageSecondary);
        if (!Exists || (background ?? logo ?? secondLogo) is null)
            return;
        (_background.Sprite, _logo.Sprite, _secondLogo.Sprite) = (background, logo, secondLogo);
        // If only the logos are loaded, a plain ground hides the usual band, which they would cover.
        _plain.Active = background is null;
        Active = true;
    }

    private static Task<Sprite?> LoadLogo(string name) => LoadPicture(name, LogCategory.Events, "{0} sprite failed to load. Result: {1}");

    private static async Task<Sprite?> LoadPicture(string name, LogCategory category, string complaint)
    {
        Sprite? sprite = await RemoteSprites.LoadSpriteAsset(name);
        if (sprite is null && !string.IsNullOrWhiteSpace(name) && _missing.Add(name))
            Logger.ErrorAll(category, complaint, name, "Failed");
        return sprite;
    }
}
