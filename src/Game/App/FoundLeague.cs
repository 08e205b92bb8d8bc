namespace Zarn.App;

/// <summary>A league to play in, which may still be getting ready.</summary>
/// <param name="Ready">Ends when it plays, and fails when it can't.</param>
public sealed record FoundLeague(Uri Address, Task Ready);
