/*
 * Checks what the summary of an event shows while its data is late, missing or still changing.
 * Each test opens a page on the stage, changes the example data behind it, lets time pass with
 * _client.Run and reads the labels through TextsOf. xUnit makes a new instance for each test, so
 * stage and log start fresh, and the constructor sets the language before a page writes its texts.
 */
using Zarn.Game.Tests.UI;
using Zarn.GameCenter;
using Zarn.GameCenter.Points;
using Zarn.Online;
using Zarn.Results.Rankings;
using Zarn.Results.Summary;
using Zarn.SportsData.Athletes;
using Zarn.SportsData.Schedules;

namespace Zarn.Game.Tests.Results;

public sealed class EventSummaryTests : IDisposable
{
    private readonly ClientStage _client = new();

    public EventSummaryTests() => LocalizationDB.Init(LanguageID.English);

    public void Dispose() => _client.Dispose();

    [Fact]
    public void A_summary_that_is_closed_while_it_loads_leaves_nothing_behind()
    {
        SummaryExample example = new() { Latency = TimeSpan.FromSeconds(2) };
        EventSummary first = Open(example.Page);
        _client.Run(1);
        // After one of the two seconds the answer is still on its way. The four seconds below
        // cover both its late arrival and the loading of the second page.
        first.Destroy();
        EventSummary second = Open(example.Page);
        _client.Run(4);

        Assert.Equal(7, second.FindAll<EventSummaryPlayerCard>().Count());
        Assert.Contains("16.5", TextsOf(second.FindAll<EventSummaryPlayerCard>().Last()));
        // Hidden cards are searched too, since a late answer could add cards that are never
        // displayed.
        Assert.Empty(first.FindAll<EventSummaryPlayerCard>(withHidden: true));
        Assert.DoesNotContain(_client.Log.Entries, static entry => entry.Level >= LogLevel.Error);
    }

    [Fact]
    public void Without_a_score_the_ranking_tells_the_sum_and_the_athletes_can_be_asked_for_again()
    {
        SummaryExample example = new() { Fails = true };
        EventSummary summary = Open(example.Page);
        _client.Run(1);
        // While the athletes' scores fail, the sum is the ranking's 86.00. After the retry it is
        // 86.40, which shows that the athletes' own points have replaced it.
        Assert.Contains("86.00", TextsOf(summary));
        Assert.Contains("No athletes to show", TextsOf(summary));

        example.Fails = false;
        summary.FindAll<Button>().Single(static button => button.Text == Texts.Button_TryAgain).Click();
        _client.Run(1);

        Assert.Contains("86.40", TextsOf(summary));
        Assert.Contains("T. Banks", TextsOf(summary));
    }

    [Fact]
    public void While_the_event_is_on_every_play_counts_at_once()
    {
        GameExample example = GameExample.SecondQuarter();
        EventSummary summary = Open(new EventSummary(example.Event, example.Services));
        _client.Run(1);

        // The two numbers add up to the new total: 10 + 60 = 70.00.
        example.Earn(10, 60);
        _client.Run(0.1);

        Assert.Contains("70.00", TextsOf(summary));
        Assert.Contains("D. Holloway", TextsOf(summary.Find<EventSummaryPlayerCard>()!));
    }

    [Fact]
    public void A_place_becomes_official_without_a_notice()
    {
        GameExample game = GameExample.SecondQuarter();
        RankingExample league = new(game);
        EventSummary summary = Open(new EventSummary(game.Event, league.Services));
        _client.Run(1);
        Assert.Contains(TextsOf(summary), static text => text.EndsWith(", unofficial", StringComparison.Ordinal));

        // The league doesn't announce this change, so the page has to find out by itself within
        // the minute. The comma in the texts matters, because "unofficial" also ends with
        // "official".
        league.IsLive = false;
        _client.Run(60, frame: 0.1);
        Assert.Contains(TextsOf(summary), static text => text.EndsWith(", official", StringComparison.Ordinal));
    }

    [Fact]
    public void Projections_may_arrive_later_than_points()
    {
        GameExample game = GameExample.SecondQuarter();
        game.Game.Status = ScheduleStatus.Ended;
        game.Event.RefreshEventStatus();
        // Its value stays null throughout. Tell only sends the notice, after which the pages must
        // read the projection from the news again, so Expected is set first.
        Live<WeekInfos?> told = new(null);
        Newsroom news = new() { CurrentWeekInfos = told };
        GameCenterServices services = game.Services with { Events = game.Services.Events with { Content = news } };
        Page[] pages = [Open(new EventSummary(game.Event, services)), Open(new AthletePointsPage(game.Event, game.Event.Lineup!.ActiveSlots[0], game.GetDeckScore(game.Event), services.Events))];
        _client.Run(1);

        news.Expected = new PlayerInfoProjection("2025REG", 7, 21, 1, []);
        told.Tell();
        _client.Run(0.1);

        Assert.All(pages, static page => Assert.Contains("proj. 21.0", TextsOf(page)));
    }

    private T Open<T>(T page) where T : Page
    {
        _client.Stage.Root.Children.Add(page);
        return page;
    }

    private static IEnumerable<string> TextsOf(Engine.Element element) => element.FindAll<Label>().Select(static label => label.Text);
}
