namespace Zarn.Engine.Motion;

/// <summary>Moves everything that is on its way, once per frame.</summary>
internal sealed class MotionRunner
{
    private readonly List<IMoving> _moving = [];

    public bool IsMoving => _moving.Count > 0;

    public void Add(IMoving motion) => _moving.Add(motion);

    public void Step()
    {
        // What is begun by a motion's end moves from the next frame on.
        for (int i = 0, count = _moving.Count; i < count; i++)
            if (!_moving[i].Move()) _moving[i] = Done.Instance;
        _moving.RemoveAll(static m => m is Done);
    }

    private sealed class Done : IMoving
    {
        public static readonly Done Instance = new();
        public bool Move() => false;
    }
}

/// <summary>Something on its way.</summary>
internal interface IMoving
{
    /// <summary>Moves on by the frame's time; false once it has arrived or was stopped.</summary>
    bool Move();
}
