using Zarn.Events;
using Zarn.EventScreens;
using Zarn.Online;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>Reads the player's toasts and popups, each once, and compares them with the league's data.</summary>
internal sealed class WhatWasTold(Playthrough play)
{
    /// <summary>Texts which say that money and cards haven't changed after a failed action.</summary>
    private static readonly HashSet<TextData> _nothingTaken = [Texts.Purchase_Refused, Texts.Purchase_OfferGone, Texts.Purchase_TooMany, Texts.Purchase_OnceOnly];

    /// <summary>Texts which say that the line-up hasn't changed.</summary>
    private static readonly HashSet<TextData> _nothingChanged = [Texts.Register_Popup_Failed_Title, Texts.Failed_Swap_Title];

    private readonly List<(TextData Words, TimeSpan When)> _told = [];
    private HashSet<Element> _read = [];

    /// <summary>The new notices since the last call that aren't true.</summary>
    public List<string> FindLies()
    {
        HashSet<Element> before = _read;
        _read = [.. play.Stage.Root.FindAll<Element>().Where(static one => one is Toast or GenericModalPopup && one.ActiveInTree)];
        List<string> lies = [];
        foreach (Element notice in _read.Except(before))
        {
            TextData[] words = [.. notice.FindAll<LocalizedText>().Select(static text => text.TextData)];
            _told.AddRange(words.Select(static text => (text, Time.Real)));
            if (OnlineSDK.Exists && OnlineSDK.Instance.State == EOnlineSDKState.Ready && FindLie(words) is { } truth)
                lies.Add($"“{string.Join(" | ", words)}”, but {truth}");
        }
        return lies;
    }

    /// <summary>Whether the player has read a text since then. Hidden questions count too, as only the latest one is visible.</summary>
    public bool Knows(TextData words, TimeSpan since) => _told.Exists(one => one.Words == words && one.When >= since)
        || play.Stage.Root.FindAll<Toast>(withHidden: true).Any(notice => notice.FindAll<LocalizedText>(withHidden: true).Any(text => text.TextData == words));

    /// <summary>Whether a notice still says that an action is running.</summary>
    public bool PromisesMore => _read.Any(static notice => notice is Toast && notice.FindAll<LocalizedText>().Any(static text => text.TextData == Texts.OnItsWay));

    private string? FindLie(TextData[] words)
    {
        bool isAboutMoney = words.Any(_nothingTaken.Contains), isAboutLineup = words.Any(_nothingChanged.Contains), isSaved = words.Contains(Texts.Registration_Saved);
        // Other notices can't be checked, nor can these while an action is running.
        if (!(isAboutMoney || isAboutLineup || isSaved) || Playthrough.Universe.Basics.Errands.OnTheirWay.Value.Count > 0)
            return null;
        // The request for the league's data must not fail.
        play.Calm();
        if (isSaved)
            return IsSaved(words) ? null : "the league has no such line-up";
        string truth = string.Join(", ", isAboutMoney ? LeagueBooks.CompareInventory(play) : LeagueBooks.CompareLineups(LeagueBooks.AskLineups(play)));
        return truth.Length > 0 ? truth : null;
    }

    private bool IsSaved(TextData[] words)
    {
        HashSet<Guid> saved = [.. LeagueBooks.AskLineups(play).Select(static lineup => lineup.EventId)];
        return OnlineSDK.Instance.Get<IEventManager>().AvailableEvents.Value.Any(one => saved.Contains(one.Id) && words.Contains(one.DifficultyText().Before(one.NameText())));
    }
}
