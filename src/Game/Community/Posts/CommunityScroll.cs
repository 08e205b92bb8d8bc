using System.Diagnostics.CodeAnalysis;
using Zarn.Community.Feed;
using Zarn.Community.Films;
using Zarn.Online;
using Zarn.UI.Behaviours;

namespace Zarn.Community.Posts;

/// <summary>The posts of the feed, page after page as one scrolls on. Who reads stays where he is when something newer comes.</summary>
internal sealed class CommunityScroll : RowList
{
    private const float UsualGap = 24, Foot = 56, LampsHeight = 160;

    /// <summary>The kind of the last row, which stands for the posts to come. The others are those of <see cref="DataType"/>.</summary>
    private const int MoreToCome = -1;

    private readonly ICommunityManager _feed;
    private readonly AnotherTry _anotherTry;
    private readonly ScrollVideoPlayer _player;
    private FeedPosts _posts = new();
    private bool _isAsking, _isCountedAnew;
    private int _renewals;

    /// <summary>Empty, until it is shown the first page.</summary>
    /// <param name="services">What posts need.</param>
    /// <param name="follow">Leads where a post leads.</param>
    [SetsRequiredMembers]
    public CommunityScroll(CommunityServices services, Action<CommunityItemData> follow)
    {
        _feed = services.Feed;
        _anotherTry = Add(new AnotherTry(AskForNext));
        _player = Add(new ScrollVideoPlayer(this, services.Films));
        (Gap, BottomPadding) = (UsualGap, Foot);
        KindOf = index => index < _posts.Count ? (int)_posts[index].Visual : MoreToCome;
        Make = kind => kind switch
        {
            MoreToCome => new Element { Height = LampsHeight, Children = [Lamps.InRow()] },
            (int)DataType.None => new Element(),
            _ => new CommunityItem((DataType)kind, services, _player, follow),
        };
        Fill = (view, index) => (view as CommunityItem)?.Setup(_posts[index]);
        Scrolled += _ => AskForNext();
    }

    private int RowCount => _posts.Count + (_posts.HasMore ? 1 : 0);

    /// <summary>Asks for the first page. From then on the league counts from its newest post, whether or not the answer arrives.</summary>
    public Task<OnlineAsyncResult<CommunityPage>> FetchFirst(CancellationToken gone)
    {
        _isCountedAnew = true;
        _renewals++;
        return _feed.RequestPage(0, gone);
    }

    /// <summary>Takes a first page that was asked for just now, and says whether there are any posts.</summary>
    /// <param name="first">The page.</param>
    /// <param name="isOther">Whether it has nothing to do with what is here.</param>
    public bool Show(CommunityPage first, bool isOther)
    {
        // Whoever reads or watches goes on with that. From the top one sees what is new.
        bool staysAtTop = Offset.Y <= 0 && !_player.IsInUse;
        _isCountedAnew = false;
        if (isOther)
            _posts = new FeedPosts();
        if (_posts.Renew(first) is { } above)
        {
            Insert(0, above);
            Recount(RowCount);
            if (staysAtTop)
                SnapToTop();
        }
        else
        {
            Count = RowCount;
        }
        AskForNext();
        return _posts.Count > 0;
    }

    /// <summary>Goes back to the first posts.</summary>
    public void GoBack()
    {
        _renewals++;
        _posts.Shorten();
        Recount(RowCount);
        SnapToTop();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        AskForNext();
    }

    protected override void OnResized()
    {
        base.OnResized();
        AskForNext();
    }

    private void AskForNext()
    {
        if (!_isAsking && !_anotherTry.IsWaiting && _posts.HasMore && Height > 0 && RowsInView.Last >= _posts.Count - NewsToolConfig.PageLoadThreshold)
            Forget(Ask());
    }

    private async Task Ask()
    {
        _isAsking = true;
        int renewals = _renewals;
        bool isFirst = _isCountedAnew;
        OnlineAsyncResult<CommunityPage> next = await _feed.RequestPage(isFirst ? 0 : _posts.NextPage, Gone);
        // It may come in the very frame in which the list goes.
        if (!Exists)
            return;
        _isAsking = false;
        if (next.Failed)
        {
            _anotherTry.Later();
            return;
        }
        _anotherTry.Succeeded();
        // Meanwhile somebody else may have asked for the first one.
        if (renewals == _renewals && isFirst)
        {
            Show(next.Result, isOther: false);
        }
        else if (renewals == _renewals)
        {
            _posts.Append(next.Result);
            Recount(RowCount);
        }
        AskForNext();
    }
}
