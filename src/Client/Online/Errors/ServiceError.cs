namespace Zarn.Online.Errors;

/// <summary>Makes the codes of failures.</summary>
/// <remarks>Numbers from outside may be longer than the 16 bits that a code has for them; the low ones are kept.</remarks>
public static class ServiceError
{
    /// <summary>How the log tells of one, by which those who look for faults of the game know it.</summary>
    public const string LogMark = "Service Error Code";

    /// <summary>A failure of the game's own services or of the client itself.</summary>
    /// <param name="feature">Whose call failed.</param>
    /// <param name="step">What it was doing, a member of the feature's own enumeration.</param>
    /// <param name="platformSpecificCode">The custom error code of the answer, or a number of the client's own.</param>
    /// <param name="statusSpecificCode">The HTTP status of the answer.</param>
    /// <param name="isSilence">Whether nobody has answered, see <see cref="Code.IsSilence"/>.</param>
    public static Code CreateZarnError(FeatureCode feature, Enum step, long platformSpecificCode = 0, long statusSpecificCode = 0, bool isSilence = false) =>
        Create(PlatformCode.Zarn, feature, step, platformSpecificCode, statusSpecificCode, isSilence);

    /// <summary>A failure that the services platform told, with its own error code.</summary>
    public static Code CreateVelServiceError(FeatureCode feature, Enum step, long platformSpecificCode = 0, long statusSpecificCode = 0, bool isSilence = false) =>
        Create(PlatformCode.VelServices, feature, step, platformSpecificCode, statusSpecificCode, isSilence);

    private static Code Create(PlatformCode platform, FeatureCode feature, Enum step, long platformSpecificCode, long statusSpecificCode, bool isSilence) =>
        new(NatureCode.Error, platform, feature, step, unchecked((ushort)platformSpecificCode), unchecked((ushort)statusSpecificCode)) { IsSilence = isSilence };
}

/// <summary>The start can't go on without something that the league didn't give. Everywhere else failures are values.</summary>
public sealed class OnlineException(Code code, string message) : Exception($"{message} ({code.InFull})")
{
    /// <summary>By which we can find out why.</summary>
    public Code Code { get; } = code;
}
