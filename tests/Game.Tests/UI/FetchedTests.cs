/*
 * Tests how a page that fetches its content behaves while it waits, fails, is asked again and gets
 * something new. Fetch hands out the task of the current answer and counts the requests, and
 * Answer completes that task when a test wants it to. The page passes what arrives to Show, which
 * puts it into the label, reports that it is empty, or throws. The constructor shows the page, so
 * a first request is already on its way when a test begins.
 */
using Zarn.Online;
using Zarn.Online.Errors;

namespace Zarn.Game.Tests.UI;

public sealed class FetchedTests : IDisposable
{
    private const string Unreadable = "Nobody can read this";

    private static readonly Code _failure = ServiceError.CreateZarnError(FeatureCode.Core, FeatureCoreCode.GenericError);

    private readonly Player _player = new();
    private readonly Label _text = new(TextStyle.Lead);
    private readonly Fetched<string> _place;
    private TaskCompletionSource<OnlineAsyncResult<string>> _answer = new();
    private int _asked;

    public FetchedTests()
    {
        // The empty state takes the place of the label when Show returns false.
        _place = new Fetched<string>(Fetch, Show) { Content = _text, Nothing = new EmptyState(Material.Icons.MaterialIconKind.Cards, Texts.News_Empty) };
        _player.Show(_place);
    }

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Fetched_content_shows_the_wait_offers_another_try_and_stays()
    {
        // The lamps that stand for the wait come with a delay, so a quick answer would not make
        // them flash.
        Assert.Null(_place.Find<Lamps>());
        _player.Wait(0.3);
        Assert.NotNull(_place.Find<Lamps>());
        Answer(_failure);
        Assert.Null(_place.Find<Lamps>());

        _player.Press(Texts.Button_TryAgain);
        Answer("one");
        Assert.False(_player.Sees(Texts.Button_TryAgain));
        Assert.True(_player.Sees(TextData.Literal("one")));

        ComeAgain();
        // A failure after a mere return to the page is kept quiet, while one after an explicit
        // refresh is told. The old content stays in both cases.
        Answer(_failure);
        Assert.True(_player.Sees(TextData.Literal("one")));
        Assert.False(_player.Sees(Texts.Nothing_NoAnswer));
        _place.Refresh();
        Answer(_failure);
        Assert.True(_player.Sees(TextData.Literal("one")));
        Assert.True(_player.Sees(Texts.Nothing_NoAnswer));

        ComeAgain();
        Answer("");
        Assert.True(_player.Sees(Texts.News_Empty));
        ComeAgain();
        Answer("two");
        Assert.False(_player.Sees(Texts.News_Empty));
        Assert.True(_player.Sees(TextData.Literal("two")));
    }

    [Fact]
    public void A_slow_answer_is_requested_once_however_often_its_page_appears()
    {
        ComeAgain();
        ComeAgain();
        _place.Refresh();
        Answer("late");
        Assert.Equal(1, _asked);
        Assert.True(_player.Sees(TextData.Literal("late")));
    }

    [Fact]
    public void A_change_while_an_answer_is_on_its_way_is_shown_too()
    {
        // Both changes fall into the first request and are covered by a single further one: the
        // count is 2 after "before" has arrived, and still 2 after "after".
        _place.Renew();
        _place.Renew();
        Answer("before");
        Assert.Equal(2, _asked);
        Answer("after");
        Assert.Equal(2, _asked);
        Assert.True(_player.Sees(TextData.Literal("after")));
    }

    [Fact]
    public void An_exception_during_a_fetch_offers_another_try_instead_of_an_endless_wait()
    {
        _player.Provokes = Unreadable;
        _player.Wait(0.3);
        Answer(Unreadable);
        Assert.Null(_place.Find<Lamps>());

        _player.Press(Texts.Button_TryAgain);
        _player.Wait(0.3);
        // Here the fetch itself fails, not the showing of its result. The source is replaced by
        // hand, since the next try would otherwise receive the failed task again.
        _answer.SetException(new FormatException(Unreadable));
        _answer = new();
        _player.Wait(0.1);
        Assert.Null(_place.Find<Lamps>());

        _player.Press(Texts.Button_TryAgain);
        Answer("one");
        Assert.True(_player.Sees(TextData.Literal("one")));
        _place.Refresh();
        Answer(Unreadable);
        Assert.True(_player.Sees(Texts.Nothing_Newer));
    }

    private Task<OnlineAsyncResult<string>> Fetch(CancellationToken gone)
    {
        _asked++;
        return _answer.Task;
    }

    private bool Show(string text)
    {
        if (text == Unreadable)
            throw new FormatException(Unreadable);
        _text.Text = text;
        return text.Length > 0;
    }

    private void ComeAgain()
    {
        _place.Active = false;
        _player.Wait(0.1);
        _place.Active = true;
        _player.Wait(0.1);
    }

    /// <summary>
    /// Replaces the source before completing the old one, because the page may fetch again as soon
    /// as the result is set, and must then get a task that is still open.
    /// </summary>
    private void Answer(OnlineAsyncResult<string> answer)
    {
        TaskCompletionSource<OnlineAsyncResult<string>> asked = _answer;
        _answer = new();
        asked.SetResult(answer);
        _player.Wait(0.1);
    }
}
