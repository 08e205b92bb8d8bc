namespace Zarn.Events.Claims;

/// <summary>What a claim's source adds to it.</summary>
public interface IClaimMetadata;
