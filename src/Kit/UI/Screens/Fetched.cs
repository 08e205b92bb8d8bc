using Material.Icons;
using Zarn.Online;
using Zarn.UI.Overlays;

namespace Zarn.UI.Screens;

/// <summary>
/// A place for what must be fetched first: it waits, shows it, says that there is nothing, or that nothing came and offers another try.
/// It fetches anew whenever it comes into sight, also with the whole window; what is there already stays meanwhile, and also when nothing newer is to be had.
/// </summary>
/// <example><code>
/// new Fetched&lt;PlayerNewsList&gt;(content.FetchLeagueNews, Show) { Content = new ScrollView { Content = _rows }, Nothing = new EmptyState(…) }
/// </code></example>
public sealed class Fetched<T> : Element, IReturnedTo where T : notnull
{
    /// <summary>Most answers are here before anybody wonders where they are.</summary>
    private static readonly TimeSpan _soon = TimeSpan.FromSeconds(0.2);

    private readonly Func<CancellationToken, Task<OnlineAsyncResult<T>>> _fetch;
    private readonly Func<T, bool> _show;
    private readonly Element _content = new() { Place = Place.Fill(), Active = false };
    private readonly Element _nothing = new() { Place = Place.Fill(), Active = false };
    private readonly Element _state = new() { Place = Place.Fill() };
    private Task<OnlineAsyncResult<T>>? _fetching;
    private bool _isFilled;
    private TimeSpan _came;

    /// <param name="fetch">Asks for it.</param>
    /// <param name="show">Puts what came into the content, and says whether there is anything to see.</param>
    public Fetched(Func<CancellationToken, Task<OnlineAsyncResult<T>>> fetch, Func<T, bool> show)
    {
        (_fetch, _show) = (fetch, show);
        Place = Place.Fill();
        Children = [_content, _nothing, _state];
    }

    /// <summary>What is always something once it came.</summary>
    public Fetched(Func<CancellationToken, Task<OnlineAsyncResult<T>>> fetch, Action<T> show) : this(fetch, result =>
    {
        show(result);
        return true;
    })
    {
    }

    /// <summary>What shows it.</summary>
    public required Element Content { init => _content.Children = [value]; }

    /// <summary>Stands there when there is nothing, and leads to where there is something.</summary>
    public Element Nothing { init => _nothing.Children = [value]; }

    /// <summary>What is said when nothing came, where that isn't simply that the league did not answer.</summary>
    public TextData Failure { private get; init; } = Texts.Nothing_NoAnswer;

    /// <summary>Whether what is shown is so new that coming into sight is no reason to ask again. Whoever wants to know still can.</summary>
    public Func<bool> IsNew { private get; init; } = static () => false;

    /// <summary>After how long it is asked for again while one looks at it, for what goes on by itself. Whoever comes back sooner finds it as it was.</summary>
    public TimeSpan? GetsOldIn { private get; init; }

    /// <summary>What was fetched has changed since, or was known before: says whether there is anything to see.</summary>
    public void ShowKnown(bool isAny)
    {
        _isFilled = true;
        _state.Children = null;
        (_content.Active, _nothing.Active) = (isAny, !isAny);
    }

    /// <summary>Fetches it anew because something has changed.</summary>
    public void Renew() => Forget(Fetch(isWanted: false));

    /// <summary>Fetches it anew because the player wants it, who is also told when nothing came.</summary>
    public void Refresh() => Forget(Fetch(isWanted: true));

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Presence.OnPlatformStateChanged += OnPresence;
        ReturnedTo();
        if (GetsOldIn is { } time)
            Every(time, RenewInSight);
    }

    public void ReturnedTo()
    {
        if (!_isFilled || !IsNew() || Time.Real >= _came + GetsOldIn)
            Renew();
    }

    protected override void OnDisabled()
    {
        Presence.OnPlatformStateChanged -= OnPresence;
        base.OnDisabled();
    }

    private void OnPresence(PlatformState state)
    {
        if (state == PlatformState.Foreground)
            Forget(Fetch(isWanted: false));
    }

    private async Task Fetch(bool isWanted)
    {
        bool came = false;
        try
        {
            // Who asks again meanwhile gets the same answer.
            bool isFirst = _fetching is not { IsCompleted: false };
            if (isFirst)
                _fetching = _fetch(Gone);
            if (!_isFilled && !_fetching!.IsCompleted && _state.Find<Lamps>() is null)
                Wait();
            OnlineAsyncResult<T> result = await _fetching!;
            if (isFirst && Exists && result.IsSuccess)
            {
                _came = Time.Real;
                ShowKnown(_show(result.Result));
            }
            came = result.IsSuccess;
        }
        finally
        {
            // An exception goes on to the log, but the player's wait ends here.
            if (!came && Exists)
                ShowFailure(isWanted);
        }
    }

    private void RenewInSight()
    {
        if (Presence.IsRunning)
            Renew();
    }

    private void Wait()
    {
        _state.Children = null;
        Element state = new() { Place = Place.Fill() };
        _state.Children = [state];
        state.After(_soon, () => state.Children = [Lamps.InRow()]);
    }

    private void ShowFailure(bool isWanted)
    {
        if (!_isFilled)
            _state.Children = [new BrokenState(MaterialIconKind.WifiOff, Failure, Refresh)];
        else if (isWanted)
            new Toast(Texts.Nothing_NoAnswer, Texts.Nothing_Newer) { IsAlert = true }.Show();
    }
}
