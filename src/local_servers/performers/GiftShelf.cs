using Brevant.Live;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>What viewers have given stands on the stage for a while, each gift in a place of its own, and makes way for later ones.</summary>
sealed class GiftShelf(Guestbook guests)
{
    const int Interval = 200,
        Stay = 25000,
        Leaving = 1500;

    /// <summary>In metres, whatever the gift's own size.</summary>
    const float Width = .32f,
        CentreWidth = .5f;

    /// <summary>Along the round edge of the stage, where no skirt touches them. What was paid in gold gets the first one, in the middle.</summary>
    static readonly Vector3[] Places =
    [
        new(0, 0, .88f),
        new(-1, 0, .49f),
        new(1, 0, .49f),
        new(-.78f, 0, .81f),
        new(.78f, 0, .81f),
        new(-.45f, 0, 1.02f),
        new(.45f, 0, 1.02f),
    ];

    static readonly int[] Centre = [0];

    /// <summary>At the right, where x is negative, neither comments nor balloons hide what somebody who watches has given. The people of the town have the other places.</summary>
    static readonly int[] InView = [3, 5],
        Others = [1, 2, 4, 6];

    /// <summary>The snowman. A snowball fight sets it up by its middle, half a metre above its foot; all others stand on their origin.</summary>
    const string SetByMiddle = "3000029";

    readonly Dictionary<int, (GivenGift Gift, InstrumentState State)> shown = [];

    long last = -1;

    /// <summary>Shows and removes gifts up to that tick. It is rounded to an interval, so that all viewers see the same changes wherever they begin.</summary>
    public void Update(long tick, Action<TrackInfo> show, Action<TrackInfo> remove)
    {
        tick -= tick % Interval;
        if (tick == last)
            return;
        last = tick;
        var now = At(tick);
        foreach (var (place, known) in shown.ToArray())
            if (!now.TryGetValue(place, out var gift) || gift.Tick != known.Gift.Tick)
            {
                shown.Remove(place);
                remove(new InstrumentTrackInfo { TrackID = TrackIds.OfGift(place) });
                if (known.Gift.FillsStage)
                    remove(new InstrumentTrackInfo { TrackID = TrackIds.OfSpectacle(place) });
            }
        foreach (var (place, gift) in now)
        {
            var state = tick < gift.Tick + Stay - Leaving ? InstrumentState.Appearance : InstrumentState.Disappearance;
            var isKnown = shown.TryGetValue(place, out var known);
            if (isKnown && known.State == state)
                continue;
            // A viewer who comes while the gift disappears gets its appearance first, so that both changes are numbered as for everybody else.
            if (state == InstrumentState.Disappearance && !isKnown)
                show(Stand(place, gift, InstrumentState.Appearance));
            if (gift.FillsStage && !isKnown)
                show(StageThing.Announce(TrackIds.OfSpectacle(place), $"Given/{gift.Notice.GiftID}"));
            shown[place] = (gift, state);
            show(Stand(place, gift, state));
        }
    }

    Dictionary<int, GivenGift> At(long tick)
    {
        Dictionary<int, GivenGift> places = [];
        foreach (var group in guests.GiftsUntil(tick).GroupBy(PlacesFor))
        foreach (var (i, gift) in group.Index())
            if (gift.Tick > tick - Stay)
                places[group.Key[i % group.Key.Length]] = gift;
        return places;
    }

    int[] PlacesFor(GivenGift gift) =>
        gift.IsCentre ? Centre
        : guests.IsWatching(gift.Notice.UserID) ? InView
        : Others;

    static InstrumentTrackInfo Stand(int place, GivenGift gift, InstrumentState state)
    {
        var isCentre = place == 0;
        var size = (isCentre ? CentreWidth : Width) / gift.Width;
        var middle = gift.Notice.GiftID == SetByMiddle ? .5f * size : 0;
        var (position, rotation, scale) = (
            new HalfVector3(Places[place] + middle * Vector3.UnitY),
            new HalfQuaternion(Quaternion.Identity),
            new HalfVector3(new Vector3(size))
        );
        return new InstrumentTrackInfo
        {
            TrackID = TrackIds.OfGift(place),
            ObjID = $"{int.Parse(gift.Notice.GiftID):D7}",
            Name = gift.Notice.Name,
            StateInfo = new InstrumentStateInfo
            {
                State = state,
                Tick = state == InstrumentState.Appearance ? gift.Tick : gift.Tick + Stay - Leaving,
            },
            Appearance = new ApperanceInfo
            {
                Appearance =
                    isCentre && state == InstrumentState.Appearance ? AppearanceType.YellLaunch : AppearanceType.Yell,
                Scale = isCentre ? 1 : .6f,
                ImgURL = gift.Notice.ProfImgURL ?? "",
            },
            InitialPosition = position,
            InitialRotation = rotation,
            InitialScale = scale,
            ExtendMediaDataCache = [.. Details()],
        };

        IEnumerable<MediaTrackData> Details()
        {
            // Some gifts stand under the name of who gave them.
            yield return new InstrumentUserNameTextMeshEventData
            {
                TrackID = TrackIds.OfGift(place),
                Tick = gift.Tick,
                OccuredTick = gift.Tick,
                Revision = 1,
                UserName = gift.Notice.Name,
            };
            // And one shows his face.
            yield return new InstrumentUserIconEventData
            {
                TrackID = TrackIds.OfGift(place),
                Tick = gift.Tick,
                OccuredTick = gift.Tick,
                Revision = 1,
                UserIconURL = gift.Notice.ProfImgURL ?? "",
            };
            // Ordinary gifts get their place at once; the one in the centre only appears when its effect bursts.
            if (!isCentre)
                yield return new TransformMediaData
                {
                    TrackID = TrackIds.OfGift(place),
                    Tick = gift.Tick,
                    Revision = 1,
                    Position = position,
                    Rotation = rotation,
                    Scale = scale,
                };
        }
    }
}

/// <summary>A gift as it was given.</summary>
sealed record GivenGift(long Tick, GiftNoticeData Notice, float Width, bool IsCentre, bool FillsStage);
