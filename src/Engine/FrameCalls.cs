namespace Zarn.Engine;

/// <summary>
/// Calls components in every frame, in the order in which they were shown. Components may be added and removed during the calls.
/// </summary>
internal sealed class FrameCalls<T>(Action<T> call) where T : class
{
    private readonly List<T?> _members = [];
    private bool _running;
    private bool _hasGaps;

    public void Add(T member) => _members.Add(member);

    public void Remove(T member)
    {
        int index = _members.IndexOf(member);
        if (index < 0)
            return;
        if (_running)
            (_members[index], _hasGaps) = (null, true);
        else
            _members.RemoveAt(index);
    }

    public void Run()
    {
        _running = true;
        // A component that is added during the calls is first called in the next frame.
        for (int i = 0, count = _members.Count; i < count; i++)
            if (_members[i] is { } member and Component { Started: true })
                Guard.Call(member, call);
        _running = false;
        if (!_hasGaps)
            return;
        _hasGaps = false;
        _members.RemoveAll(static m => m is null);
    }
}
