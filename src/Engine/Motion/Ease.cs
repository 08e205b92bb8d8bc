namespace Zarn.Engine.Motion;

/// <summary>How a motion spends its time: the share of the way that is done after a share of the time, both from 0 to 1.</summary>
public delegate float Ease(float time);
