using System.Numerics;

namespace Zarn.Community.Films;

/// <summary>Plays the films in a list, one at a time. A film stops when it is scrolled out of view.</summary>
internal sealed class ScrollVideoPlayer : Behaviour
{
    private readonly ScrollView _list;
    private readonly VideoHelper _films;
    private StreamSession? _currentSession;

    /// <summary>Add it to the list whose films it plays.</summary>
    public ScrollVideoPlayer(ScrollView list, VideoHelper films)
    {
        (_list, _films) = (list, films);
        list.Scrolled += _ => OnScroll();
    }

    /// <summary>Whether a film is playing, loading or paused.</summary>
    public bool IsInUse => _currentSession?.Screen.StreamState is StreamView.StateType.Loading or StreamView.StateType.Playing or StreamView.StateType.Paused;

    /// <summary>Plays or pauses the film of a frame.</summary>
    public void OnVideoTap(StreamView screen, Uri address)
    {
        if (_currentSession?.Screen == screen)
        {
            Forget(_currentSession.TogglePause());
            return;
        }
        CloseCurrentSession();
        _currentSession = new StreamSession(screen, _films, address);
        Forget(_currentSession.Start());
    }

    /// <summary>Stops the film of a frame that is about to show another post.</summary>
    public void Leave(StreamView screen)
    {
        if (_currentSession?.Screen == screen)
            CloseCurrentSession();
    }

    protected override void OnDisabled() => CloseCurrentSession();

    private void OnScroll()
    {
        if (_currentSession is not { } session)
            return;
        Vector2 middle = session.Screen.AreaIn(_list).Centre;
        (float place, float length) = _list.Sideways ? (middle.X, _list.Width) : (middle.Y, _list.Height);
        if (place < 0 || place > length)
            CloseCurrentSession();
    }

    private void CloseCurrentSession()
    {
        _currentSession?.Dispose();
        _currentSession = null;
    }
}
