using Zarn.EventScreens;
using Zarn.Store.Rewards;

namespace Zarn.Results.Claims;

/// <summary>What the screens need on which rewards are taken.</summary>
public sealed record ClaimServices(EventScreenServices Events, ClaimsManager Claims, IManagerLevelManager Levels, RewardSequencerManager Rewards);
