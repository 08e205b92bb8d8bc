namespace Zarn.UI.Behaviours;

/// <summary>Reloads a list when the player pulls it down beyond its top and lets go: <c>list.Add(new PullToRefresh(Reload))</c></summary>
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
