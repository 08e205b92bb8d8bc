namespace Zarn.UI.Behaviours;

/// <summary>Fetches a list anew when it is pulled down beyond its top and let go: <c>list.Add(new PullToRefresh(Reload))</c></summary>
public sealed class PullToRefresh(Action refresh) : Behaviour
{
    private const float RefreshThreshold = 75;

    private ScrollView? _view;

    protected override void OnCreated()
    {
        _view = (ScrollView)Owner;
        _view.Pullable = true;
        _view.DragEnded += LetGo;
    }

    protected override void OnDestroyed() => _view?.DragEnded -= LetGo;

    private void LetGo()
    {
        if (_view?.Offset.Y <= -RefreshThreshold)
            refresh();
    }
}
