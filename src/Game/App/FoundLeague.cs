namespace Zarn.App;

/// <summary>A league to play in, which may still be getting ready.</summary>
/// <param name="Ready">Ends when the league can be played in, and fails when it can't start.</param>
public sealed record FoundLeague(Uri Address, Task Ready);
