/*
 * Covers three late events: a score that arrives just before its panel is destroyed, a toast shown
 * while the stage is being disposed, and a request sent after the statics were reset. The first
 * uses LateStandings, whose score stays open until the test calls Answer. The second looks for
 * errors in the client's log, and the third for the kind of exception.
 */
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.EventScreens.Panels;
using Zarn.Online;
using Zarn.Online.Http;
using Zarn.SportsData;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.UI;

/// <summary>Results that arrive when their element or the whole program has just ended must not cause errors.</summary>
public sealed class LastWordsTests
{
    [Fact]
    public void An_answer_may_come_as_its_panel_goes()
    {
        using Player player = new();
        EventWeekend weekend = new();
        LateStandings standings = new();
        PastEventPanel panel = player.Show(new PastEventPanel(weekend.Add("Sunday", -5, EventStatus.Past, (TeamId.DAL, TeamId.NYG))[0], weekend.Services with { Standings = standings }, static _ => { }));

        // The score is set on another thread, and Join makes sure that it is complete before
        // Destroy. Whatever the panel still does with it can then run during the Wait.
        Thread league = new(standings.Answer);
        league.Start();
        league.Join();
        panel.Destroy();
        player.Wait(0.1);
    }

    [Fact]
    public void A_toast_that_is_shown_as_the_program_ends_causes_no_error()
    {
        ClientStage client = new();
        // Started before Dispose, so the task is already waiting for the token when the stage
        // ends.
        Task work = ComplainAtTheEnd(client.Stage.Root.Gone);
        client.Dispose();

        // Nothing is awaited after Dispose, so the toast must have been shown by the time Dispose
        // returns. An exception from Show would make the task fail.
        Assert.True(work.IsCompletedSuccessfully);
        Assert.DoesNotContain(client.Log.Entries, static entry => entry.Level >= LogLevel.Error);

        static async Task ComplainAtTheEnd(CancellationToken end)
        {
            try
            {
                await Task.Delay(Timeout.Infinite, end);
            }
            catch (OperationCanceledException)
            {
                new Toast(TextData.Literal("too late")).Show();
            }
        }
    }

    [Fact]
    public async Task A_request_still_goes_out_when_the_game_has_already_begun_anew()
    {
        Statics.Reset();
        OnlineSDK left = new();
        // ThrowsAsync accepts exactly this type. A connection error proves that the request was
        // really tried; an exception caused by the reset would be of another type.
        await Assert.ThrowsAsync<HttpRequestException>(() => left.Http.Send(ZarnHttpRequest.Get("http://127.0.0.1:1/"), CancellationToken.None));
    }

    private sealed class LateStandings : IEventStandings
    {
        private readonly TaskCompletionSource<(int Home, int Away)?> _score = new();

        /// <summary>
        /// Can be called once per instance, as SetResult throws on a completed source.
        /// </summary>
        public void Answer() => _score.SetResult((27, 17));

        public ILive<DeckScore?> GetDeckScore(ZarnEvent zarnEvent) => new Live<DeckScore?>(null);

        public Task<OnlineAsyncResult<DeckScoreHistory>> FetchDeckScore(ZarnEvent zarnEvent, CancellationToken cancellationToken) => throw new NotSupportedException();

        public ILive<ProfileLeaderBoardScore?> FollowPosition(ZarnEvent zarnEvent) => new Live<ProfileLeaderBoardScore?>(null);

        /// <summary>
        /// Every caller gets the same task, and the cancellation token doesn't end it.
        /// </summary>
        public Task<(int Home, int Away)?> GetFinalScore(GameplaySchedule game, CancellationToken cancellationToken) => _score.Task;
    }
}
