namespace Zarn.Online.Errors;

/// <summary>Whether a code stands for a failure at all.</summary>
public enum NatureCode
{
    Error = 0,
    Success = 1,
}
