namespace Zarn.RemoteAssets;

/// <summary>How far a download has come.</summary>
public readonly record struct DownloadStatus(long TotalBytes, long DownloadedBytes, bool IsDone);
