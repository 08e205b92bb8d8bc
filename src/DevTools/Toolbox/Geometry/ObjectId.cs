namespace Zarn.DevTools.Toolbox.Geometry;

/// <summary>Names an object for good: when, where and by which process it was made, and as which one.</summary>
public readonly record struct ObjectId(int Timestamp, int Machine, short ProcessId, int Increment);
