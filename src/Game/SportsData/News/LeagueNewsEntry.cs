using Material.Icons;
using Zarn.Online.Tracking;
using Zarn.SportsData.Athletes;
using Zarn.UI.Avatars;
using Zarn.UI.Behaviours;
using Zarn.UI.Football;

namespace Zarn.SportsData.News;

/// <summary>A piece of news in a list: its athlete, title and age, and the text when it is unfolded.</summary>
public sealed class LeagueNewsEntry : FoldingRow
{
    private const float PictureSize = 96, IconSize = 56, TextLeft = 164, TextRight = 80, TextAbove = 12, TextBelow = 60;

    private static readonly TextStyle _text = TextStyle.Body with { Size = 32, LineSpacing = 50 / 32f };

    /// <summary>The entry is folded up at first.</summary>
    /// <param name="news">The piece of news.</param>
    /// <param name="originMenu">The screen on which it is shown, for analytics.</param>
    public LeagueNewsEntry(PlayerNews news, string originMenu) : base(TextData.Literal(news.Title), AgeOf(news), () => TextOf(news))
    {
        News = news;
        Picture = PictureOf(news);
        Add(new ImpressionTracker(time => TrackingEvents.SendNewsImpression(originMenu, news.NewsId, "League News", (int)time.TotalMilliseconds)));
    }

    /// <summary>The piece of news that it shows.</summary>
    public PlayerNews News { get; }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The league's clock may jump over days at any moment.
        Every(TimeSpan.FromSeconds(1), () => Detail = AgeOf(News));
    }

    private static TextData AgeOf(PlayerNews news) => TimeTexts.Age(TimeUtils.ToLocalTime(news.Updated), TimeUtils.ToLocalTime(TimeUtils.ServerTime()));

    private static Column TextOf(PlayerNews news) => new()
    {
        Padding = new Insets(TextLeft, TextAbove, TextRight, TextBelow),
        Children = [new LocalizedText(TextData.Literal(news.Content), _text, Palette.TextDiamond2) { MaxLines = Label.AnyNumber }],
    };

    private static Element PictureOf(PlayerNews news) =>
        TeamLooks.Find(news.Team) is { } team
            ? new Art(new TeamBadge(team), PictureSize)
            : new AvatarFrame(PictureSize, new Icon(MaterialIconKind.Football, Palette.TextDiamond2) { Place = Place.Centre(IconSize, IconSize) });
}
