namespace Zarn.Online.Errors;

/// <summary>What failed in the club chat.</summary>
public enum FeatureChatCode
{
    LoadHistory = 0,
}
