namespace Zarn.Results.Levels;

/// <summary>Whom a tier's reward is for.</summary>
public enum Track
{
    Free = 0,

    /// <summary>Who has paid for the season. Manager levels have none of it.</summary>
    Premium = 1,
}
