namespace Zarn.DevTools.Toolbox.Geometry;

/// <summary>A unique id for an object, made from the time, the machine, the process and a counter.</summary>
public readonly record struct ObjectId(int Timestamp, int Machine, short ProcessId, int Increment);
