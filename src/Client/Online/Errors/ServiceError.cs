namespace Zarn.Online.Errors;

/// <summary>Creates codes for failures.</summary>
/// <remarks>A code has 16 bits for numbers from outside. Of longer ones, only the lowest 16 bits are kept.</remarks>
public static class ServiceError
{
    /// <summary>The words with which failures begin in the log. Tests and tools search for them.</summary>
    public const string LogMark = "Service Error Code";

    /// <summary>Creates the code for a failure of the game's own services or of the client itself.</summary>
    /// <param name="feature">The feature that failed.</param>
    /// <param name="step">The step that failed, from the feature's own enumeration.</param>
    /// <param name="platformSpecificCode">The answer's custom error code, or a number of the client's own.</param>
    /// <param name="statusSpecificCode">The HTTP status of the answer.</param>
    /// <param name="isSilence">Whether there was no answer, see <see cref="Code.IsSilence"/>.</param>
    public static Code CreateZarnError(FeatureCode feature, Enum step, long platformSpecificCode = 0, long statusSpecificCode = 0, bool isSilence = false) =>
        Create(PlatformCode.Zarn, feature, step, platformSpecificCode, statusSpecificCode, isSilence);

    /// <summary>Creates the code for a failure that the services platform reports, with its own error number.</summary>
    public static Code CreateVelServiceError(FeatureCode feature, Enum step, long platformSpecificCode = 0, long statusSpecificCode = 0, bool isSilence = false) =>
        Create(PlatformCode.VelServices, feature, step, platformSpecificCode, statusSpecificCode, isSilence);

    private static Code Create(PlatformCode platform, FeatureCode feature, Enum step, long platformSpecificCode, long statusSpecificCode, bool isSilence) =>
        new(NatureCode.Error, platform, feature, step, unchecked((ushort)platformSpecificCode), unchecked((ushort)statusSpecificCode)) { IsSilence = isSilence };
}

/// <summary>
/// Thrown when the game can't start, because the league hasn't sent something that is needed. All other failures are returned as
/// values.
/// </summary>
public sealed class OnlineException(Code code, string message) : Exception($"{message} ({code.InFull})")
{
    /// <summary>The code of the failure.</summary>
    public Code Code { get; } = code;
}
