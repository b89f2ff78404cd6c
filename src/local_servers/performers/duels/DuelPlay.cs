using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Net;
using LocalServers.Partner;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>A duel that takes place: the performer's device is started, and what happens on it becomes part of the live, from the next act on. The evening goes on meanwhile, and when it is over.</summary>
sealed class DuelPlay : IDisposable
{
    /// <summary>Milliseconds from the moment at which her device is ready until the game can begin: viewers are asked first who would like to play.</summary>
    const int Lead = 3000 + Interlude.OfferTime;

    const int GiftInterval = 500;

    /// <summary>Those who play are told once, for so many milliseconds, that nobody closes the doors.</summary>
    const string EveningWaits = "もうすぐ、ライブの時間がおわります。勝負は、さいごまで、どうぞ。";
    const int NoticeTime = 8000;

    /// <summary>Her own words stand out among the viewers'.</summary>
    const int HostLevel = 8;

    /// <summary>A device that isn't ready by then never will be.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(3);

    /// <summary>Milliseconds from the last move to the next act.</summary>
    const int Applause = 3000;

    readonly Broadcast live;
    readonly Duel duel;
    readonly PartnerDesk desk;
    readonly PartnerProcess partner;
    readonly string room;
    readonly List<string> called = [];
    readonly Lock gate = new();
    readonly Timer watch;

    /// <summary>Null until her device is ready.</summary>
    Interlude? interlude;
    bool isOver,
        isShared;
    long watched,
        toldOfEnd;

    DuelPlay(Broadcast live, Duel duel, PartnerDesk desk)
    {
        this.live = live;
        this.duel = duel;
        this.desk = desk;
        var order = desk.Order(live, duel);
        room = order.Room;
        partner = new PartnerProcess(order, Hear);
        partner.Ended += Finish;
        watch = new Timer(_ => GiveUp(), null, Patience, Timeout.InfiniteTimeSpan);
    }

    void GiveUp()
    {
        lock (gate)
            if (interlude is null && !isOver)
                partner.Kill();
    }

    /// <summary>Null when there is no time left for a game.</summary>
    public static DuelPlay? Begin(Broadcast live, PartnerDesk desk) =>
        live.Playbill.Duel is { } duel && live.Playbill.FindPlace(live.Tick + Lead, duel.Least) is not null
            ? new DuelPlay(live, duel, desk)
            : null;

    void TakePlace()
    {
        if (live.Playbill.FindPlace(live.Tick + Lead, duel.Least) is not { } begin)
        {
            partner.Kill();
            return;
        }
        interlude = new Interlude(live.Playbill, duel, begin);
        watched = begin;
        partner.Send($"{PartnerOrder.Begin} {begin}");
    }

    /// <summary>Takes no lock, since that could be a deadlock: the caller may hold the users' store, for which her device's news wait while they hold this object's lock.</summary>
    public bool IsPlaying => interlude is not null && !isOver;

    /// <summary>Tells her device that a viewer's phone rings, or that he has answered or refused her call.</summary>
    public void Answer(string userId, VoiceChatCallState state)
    {
        if (!IsCalled(userId))
            return;
        var answer = state switch
        {
            VoiceChatCallState.Arrive => PartnerOrder.Rings,
            VoiceChatCallState.Answer or VoiceChatCallState.AnswerSilent => PartnerOrder.Answered,
            _ => PartnerOrder.Refused,
        };
        partner.Send(isShared ? $"{answer} {userId}" : answer);
    }

    /// <summary>Where only one viewer plays, he is the last who was asked.</summary>
    bool IsCalled(string userId) => isShared ? called.Contains(userId) : userId == called.LastOrDefault();

    /// <summary>Where she waits for his voice; null for whoever isn't called.</summary>
    public string? ChannelFor(string userId) => !isOver && IsCalled(userId) ? room : null;

    public void Dispose()
    {
        lock (gate)
            isOver = true;
        watch.Dispose();
        partner.Ended -= Finish;
        partner.Dispose();
    }

    void Hear(string kind, string text)
    {
        lock (gate)
            switch (kind)
            {
                // Her last lines can come after her end. The evening goes on by then, and only how the game ended still counts.
                case var _ when isOver:
                    if (kind == PartnerNews.Tell)
                        live.Tell(text);
                    break;
                case PartnerNews.Ready:
                    TakePlace();
                    break;
                // Some tracks, such as the sounds of a fight, begin while her game is still being prepared.
                case PartnerNews.Record:
                    live.Real.Add(Convert.FromBase64String(text));
                    if (interlude is not null)
                        PassGifts();
                    break;
                // No time was left for her game, and she is being sent away.
                case var _ when interlude is null:
                    break;
                case PartnerNews.Say when text.Split(' ', 2) is [var moment, var words]:
                    partner.Send($"{PartnerOrder.Speak} {duel.Speak(words)}");
                    interlude!.Say(words, (int)live.Tick - interlude.Begin, moment);
                    // Those who play can't see her balloon on the stage.
                    Show(
                        new SyncLiveChatCommand
                        {
                            Name = desk.NameOf(duel.PellomaId),
                            Message = words,
                            Level = HostLevel,
                        }
                    );
                    break;
                case PartnerNews.Tell when text == "who":
                    Call();
                    break;
                case PartnerNews.Tell when text.Split(' ') is ["who", var place]:
                    Call(int.Parse(place));
                    break;
                case PartnerNews.Tell when text.Split(' ') is ["neighbour", var place]:
                    SendNeighbour(int.Parse(place));
                    break;
                case PartnerNews.Tell:
                    live.Tell(text);
                    break;
            }
    }

    /// <summary>What viewers write and give while she plays reaches her game. In a fight the screens have room for her words alone.</summary>
    void PassGifts()
    {
        if (live.Tick - watched < GiftInterval)
            return;
        if (interlude!.Last((int)live.Tick - interlude.Begin) && toldOfEnd == 0)
        {
            toldOfEnd = live.Tick;
            Announce(EveningWaits);
        }
        else if (toldOfEnd > 0 && live.Tick - toldOfEnd > NoticeTime)
        {
            toldOfEnd = long.MaxValue;
            Announce("");
        }
        // The crowd only acts when somebody asks for the live, and its only viewer may be the one who plays.
        live.Play();
        var (comments, gifts) = live.Guests.Between(watched, live.Tick);
        foreach (var gift in gifts)
            partner.Send($"gift {gift.UserID} {gift.Name}");
        watched = live.Tick;
        if (isShared)
            return;
        foreach (var comment in comments)
            Show(
                new SyncLiveChatCommand
                {
                    ID = comment.ID,
                    UserID = comment.UserID,
                    Name = comment.Name,
                    Message = comment.Message,
                    Level = comment.Level,
                }
            );
        foreach (var gift in gifts)
            Show(
                new SyncGiftCommand
                {
                    ID = gift.ID,
                    UserID = gift.UserID,
                    ObjectID = gift.GiftID,
                    Name = gift.Name,
                    ProfImgURL = gift.ProfImgURL,
                    Message = gift.Message,
                    Level = gift.Level,
                    CutInType = gift.UserNoticeType,
                }
            );
    }

    /// <summary>Shows those who play one line, or none any more.</summary>
    public void Announce(string text) => Show(new NoticeSyncCommand { IsActive = text != "", Text = text });

    void Show(SyncCommand command) =>
        partner.Send($"{PartnerOrder.Show} {Convert.ToBase64String(StaticSerializer.Serialize(command))}");

    /// <summary>
    /// Nobody is asked twice. When all have been, somebody of the town plays.
    /// Where several play, each place is asked for by its number.
    /// </summary>
    void Call(int? place = null)
    {
        isShared = place is not null;
        if (live.Viewers.Callable().FirstOrDefault(user => !called.Contains(user.Id)) is not { } next)
        {
            SendNeighbour(place ?? 0);
            return;
        }
        called.Add(next.Id);
        var peer = desk.PeerOf(live, next.Id);
        partner.Send($"{PartnerOrder.Admit} {peer}");
        Send(next, peer);
    }

    void SendNeighbour(int place)
    {
        var neighbour = desk.Neighbour(live, place);
        interlude!.Join(neighbour.Name);
        Send(neighbour, peer: null);
    }

    void Send(User user, string? peer) => partner.Send(Viewer.Write(user.Id, peer, user.Name, user.ProfileImageUrl));

    /// <summary>Ends the duel, also when the device has broken down.</summary>
    void Finish()
    {
        lock (gate)
        {
            if (isOver)
                return;
            isOver = true;
            live.Real.Clear(live.Tick);
            if (interlude is null)
                return;
            var over = (int)Math.Max(live.Tick, interlude.Begin);
            var end = over + Applause;
            if (partner.HasFailed && duel.Lost != "")
                end = Math.Max(end, interlude.Begin + interlude.Say(duel.Lost, over - interlude.Begin).Until);
            interlude.GoOn(end);
            desk.Keep(
                live,
                new PastDuel(interlude.Begin, end, [.. interlude.Said], live.Real.All)
                {
                    Players = [.. interlude.Players],
                }
            );
        }
    }
}
