/*
 * Checks what Errands reports when an action gets no clear answer. Run gives back a result: either
 * the action has ended and End is null, or it is still on its way and End is the task that will
 * bring the outcome. The ids passed to Run are listed in OnTheirWay until then. A ScriptedServer
 * plays the league, and its answers are changed or held back while the errand runs.
 */
using Zarn.Connectivity;
using Zarn.Core;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Answer = Zarn.Game.Tests.Online.ScriptedServer.Answer;

namespace Zarn.Game.Tests.Online;

/// <summary>Actions of the player while the league's answers are missing or wrong.</summary>
public sealed class ErrandTests
{
    private static readonly OnlineCall _join = new(FeatureCode.Clan, FeatureClanCode.CreateClan, LogCategory.Online);
    /// <summary>
    /// The id under which the errands run; a second Run with it joins the first.
    /// </summary>
    private static readonly Guid _clan = Guid.NewGuid();

    /// <summary>Without an answer, after an error of the league, with half an answer, and with an answer of another kind.</summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(503, "")]
    [InlineData(200, """{"Name":"Ki""")]
    [InlineData(200, "[1]")]
    public void An_unanswered_errand_is_on_its_way_and_is_repeated_under_its_key(int status, string body)
    {
        using OnlinePlay play = new();
        // The server reads this variable at each request, so the new value further down answers
        // the next repetition.
        Answer? answer = status == 0 ? null : new Answer(status, body);
        using ScriptedServer server = new(_ => answer);
        Errands errands = new(play.Online);
        string taken = "";

        OnlineAsyncResult<Clan> told = play.Wait(Join());
        Assert.True(told is { IsSuccess: false, End.IsCompleted: false });
        Assert.Equal([_clan], errands.OnTheirWay.Value);
        // A second press waits for the same result, and sends nothing.
        Assert.Same(told.End, play.Wait(Join()).End);

        answer = new Answer(200, """{"Name":"Kites"}""");
        Assert.Equal("Kites", play.Wait(told.End).Result?.Name);
        // Appended with +=, so "KitesKites" would show that the action had gone on twice.
        Assert.Equal("Kites", taken);
        Assert.Empty(errands.OnTheirWay.Value);
        // Repetitions must equal the first request, or Distinct would leave more than one.
        Assert.Single(server.Requests.Distinct());

        Task<OnlineAsyncResult<Clan>> Join() => errands.Run([_clan], async errand =>
        {
            OnlineAsyncResult<Clan> joined = await errand.Send<Clan>(ZarnHttpRequest.Post(server.Address), _join);
            taken += joined.Result?.Name;
            return joined;
        });
    }

    /// <summary>The action may have succeeded at the first try, which is why the league refuses it when it is repeated.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_a_silence_the_state_of_the_league_decides_how_an_errand_has_ended(bool isDone)
    {
        using OnlinePlay play = new();
        // Four errors leave the outcome open, then the league refuses. If the state says done, it
        // is asked once after 4 requests and no fifth is sent. If not, the fifth is refused, the
        // state is asked a second time, and the errand fails: (2, 5).
        Queue<Answer> answers = new([.. Enumerable.Repeat(new Answer(503, ""), 4), new Answer(409, """{"CustomErrorCode":"7"}""")]);
        using ScriptedServer server = new(_ => answers.Dequeue());
        int asked = 0;

        OnlineAsyncResult<Clan> joined = play.Wait(new Errands(play.Online).Run([], errand => errand.Send(ZarnHttpRequest.Post(server.Address), _join, HowItStands)));

        Assert.Equal(isDone, joined.IsSuccess);
        Assert.Null(joined.End);
        Assert.Equal(isDone ? (1, 4) : (2, 5), (asked, server.Requests.Count));

        // A null means that the action has not taken place; a clan becomes the result of the
        // errand.
        Task<Clan?> HowItStands()
        {
            asked++;
            return Task.FromResult(isDone ? new Clan("Kites") : null);
        }
    }

    [Fact]
    public void An_errand_that_was_refused_or_never_sent_fails_at_once()
    {
        using OnlinePlay play = new();
        using ScriptedServer server = new(_ => new Answer(409, """{"CustomErrorCode":"7"}"""));
        Errands errands = new(play.Online);
        // A refusal is a clear answer: the errand ends with the league's own code and is not
        // repeated.
        Assert.Equal(7, Join().Error!.PlatformSpecificCode);
        // Without a connection nothing is sent, so the server still has the one request from
        // before, and there is no outcome to wait for.
        play.Connection.Determine(ConnectivityStatus.NotConnected);
        Assert.Null(Join().End);
        Assert.Single(server.Requests);

        OnlineAsyncResult<Clan> Join() => play.Wait(errands.Run([_clan], errand => errand.Send<Clan>(ZarnHttpRequest.Post(server.Address), _join)));
    }

    /// <summary>Otherwise the next player would see the result.</summary>
    [Fact]
    public void After_signing_out_the_end_of_an_errand_is_not_reported()
    {
        using OnlinePlay play = new();
        TaskCompletionSource late = new();
        using ScriptedServer server = new(async _ =>
        {
            await late.Task;
            return new Answer(200, """{"Name":"Kites"}""");
        });
        Errands errands = new(play.Online);
        Task<OnlineAsyncResult<Clan>> joining = errands.Run([_clan], errand => errand.Send<Clan>(ZarnHttpRequest.Post(server.Address), _join));
        // The request has to be under way before the shutdown, so that its answer really comes too
        // late.
        play.Until(() => !server.Requests.IsEmpty);
        errands.Shutdown();
        late.SetResult();
        // Until just looks at the task, whereas awaiting a cancelled one would throw.
        play.Until(() => joining.IsCompleted);
        Assert.True(joining.IsCanceled);
    }

    private sealed record Clan(string Name);
}
