using Material.Icons;
using Zarn.Online;
using Zarn.UI.Overlays;

namespace Zarn.UI.Screens;

/// <summary>
/// Content that has to be loaded first. It shows that it is loading, then the content, or that there is none, or an error with a button to try
/// again. It loads again whenever it appears, also when the window is restored. Meanwhile, and after an error, the old content stays visible.
/// </summary>
/// <example><code>
/// new Fetched&lt;PlayerNewsList&gt;(content.FetchLeagueNews, Show) { Content = new ScrollView { Content = _rows }, Nothing = new EmptyState(…) }
/// </code></example>
public sealed class Fetched<T> : Element, IReturnedTo where T : notnull
{
    /// <summary>The time before the lamps appear. Most answers are quicker than this.</summary>
    private static readonly TimeSpan _soon = TimeSpan.FromSeconds(0.2);

    private readonly Func<CancellationToken, Task<OnlineAsyncResult<T>>> _fetch;
    private readonly Func<T, bool> _show;
    private readonly Element _content = new() { Place = Place.Fill(), Active = false };
    private readonly Element _nothing = new() { Place = Place.Fill(), Active = false };
    private readonly Element _state = new() { Place = Place.Fill() };
    private Task<OnlineAsyncResult<T>>? _fetching;
    private bool _isFilled, _isOutdated;
    private TimeSpan _asked, _came;

    /// <param name="fetch">Loads the data.</param>
    /// <param name="show">Shows the data in the content, and returns whether there is any.</param>
    public Fetched(Func<CancellationToken, Task<OnlineAsyncResult<T>>> fetch, Func<T, bool> show)
    {
        (_fetch, _show) = (fetch, show);
        Place = Place.Fill();
        Children = [_content, _nothing, _state];
    }

    /// <summary>For data that is never empty.</summary>
    public Fetched(Func<CancellationToken, Task<OnlineAsyncResult<T>>> fetch, Action<T> show) : this(fetch, result =>
    {
        show(result);
        return true;
    })
    {
    }

    /// <summary>The element that shows the data.</summary>
    public required Element Content { init => _content.Children = [value]; }

    /// <summary>Shown if there is no data, usually an <see cref="EmptyState"/>.</summary>
    public Element Nothing { init => _nothing.Children = [value]; }

    /// <summary>The text after an error, if it isn't simply that the league didn't answer.</summary>
    public TextData Failure { private get; init; } = Texts.Nothing_NoAnswer;

    /// <summary>Whether the data is so new that it needn't be loaded again when the element appears.</summary>
    public Func<bool> IsNew { private get; init; } = static () => false;

    /// <summary>
    /// How often the data is loaded again while it is visible, for things that change by themselves. Data older than this is also loaded again
    /// when the element appears, even if <see cref="IsNew"/>.
    /// </summary>
    public TimeSpan? GetsOldIn { private get; init; }

    /// <summary>Call it when the content shows data that wasn't loaded here, with whether there is any.</summary>
    public void ShowKnown(bool isAny)
    {
        _isFilled = true;
        _state.Children = null;
        (_content.Active, _nothing.Active) = (isAny, !isAny);
    }

    /// <summary>Loads the data again because something has changed.</summary>
    public void Renew()
    {
        // An answer that is still on its way may be from before the change.
        _isOutdated |= _fetching is { IsCompleted: false } && _asked < Time.Real;
        Look();
    }

    /// <summary>Loads the data again because the player wants it. The player is then also told about an error.</summary>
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
            Look();
    }

    protected override void OnDisabled()
    {
        Presence.OnPlatformStateChanged -= OnPresence;
        base.OnDisabled();
    }

    private void OnPresence(PlatformState state)
    {
        if (state == PlatformState.Foreground)
            Look();
    }

    private void Look() => Forget(Fetch(isWanted: false));

    private async Task Fetch(bool isWanted)
    {
        bool came = false;
        try
        {
            // If it is loading already, this call waits for the same answer.
            bool isFirst = _fetching is not { IsCompleted: false };
            if (isFirst)
                (_fetching, _asked, _isOutdated) = (_fetch(Gone), Time.Real, false);
            if (!_isFilled && !_fetching!.IsCompleted && _state.Find<Lamps>() is null)
                Wait();
            OnlineAsyncResult<T> result = await _fetching!;
            if (isFirst && Exists && result.IsSuccess)
            {
                _came = Time.Real;
                ShowKnown(_show(result.Result));
                if (_isOutdated)
                    Look();
            }
            came = result.IsSuccess;
        }
        finally
        {
            // An exception still reaches the log, but the player shouldn't wait any longer.
            if (!came && Exists)
                ShowFailure(isWanted);
        }
    }

    private void RenewInSight()
    {
        if (Presence.IsRunning)
            Look();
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
