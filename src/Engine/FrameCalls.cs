namespace Zarn.Engine;

/// <summary>Components that are called every frame once they were started, in the order they were shown. They may come and go during the calls.</summary>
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
        // Who comes during the calls is called from the next frame on.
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
