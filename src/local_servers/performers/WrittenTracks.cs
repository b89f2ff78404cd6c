using Brevant.Live;
using Engine;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>The sound of a live. It never stops, since everything else follows it.</summary>
sealed class SoundTrack(Playbill playbill)
{
    public const int PacketLength = 20;

    public static readonly byte[] Silence = OpusFile
        .Packets(OpusFile.Write(new float[48000 / 5], 2, 16000))[^1]
        .ToArray();

    public void Play(WrittenTrack track, long tick)
    {
        if (tick % PacketLength != 0)
            return;
        var (act, at) = playbill.At(tick);
        var packet = at / PacketLength;
        track.Record(
            new AudioMediaData
            {
                Revision = (tick - Playbill.DoorsTick) / PacketLength + 1,
                Data = packet < act.Sound.Count ? act.Sound[packet].ToArray() : Silence,
            },
            tick
        );
    }
}

/// <summary>How the live is seen. Viewers glide from one sample to the next, but not over a cut.</summary>
sealed class ShotTrack(Playbill playbill)
{
    const int Interval = 400;

    /// <summary>Metres that a performer may step from her mark before the camera follows, so that it doesn't dance along.</summary>
    const float Slack = .1f;

    /// <summary>No act has more cuts.</summary>
    const int MostCuts = 1000;

    Shot? last;

    public void Play(WrittenTrack track, long tick)
    {
        var (act, at) = playbill.At(tick);
        var shot = act.Camera.At(at);
        shot = shot with { Cut = shot.Cut + (int)(tick - at) / 1000 * MostCuts };
        if (shot.Follows is var (place, mark) && act.Actors.ElementAtOrDefault(place) is { } actor)
            shot = shot.Moved(WayFrom(mark, actor.Head(at)));
        var isCut = last is not null && last.Value.Cut != shot.Cut;
        // The old angle is recorded once more just before the cut, since viewers interpolate between samples.
        if (isCut)
            track.Record(new CameraMediaData { Fovy = last!.Value.Angle }, tick - 1);
        last = shot;
        if (!isCut && tick % Interval != 0)
            return;
        track.Record(new CameraMediaData { Fovy = shot.Angle }, tick);
        track.Record(
            new TransformGroupMediaData
            {
                Position = new HalfVector3(shot.Position),
                Rotation = new HalfQuaternion(Rotations.Look(shot.Target - shot.Position, Vector3.UnitY)),
                Scale = new HalfVector3(Vector3.One),
                Group = shot.Cut,
            },
            tick
        );
    }

    static Vector3 WayFrom(Vector3 mark, Vector3 place)
    {
        var way = (place - mark) with { Y = 0 };
        var length = way.Length();
        return length <= Slack ? default : way * (1 - Slack / length);
    }
}

/// <summary>One performer: her pose, her mouth, her face.</summary>
sealed class PerformerTrack(Playbill playbill, int pellomaId)
{
    const int PoseInterval = 30,
        MouthInterval = 40,
        FaceInterval = 200;

    public void Play(WrittenTrack track, long tick)
    {
        var (act, at) = playbill.At(tick);
        if (act.Actors.FirstOrDefault(actor => actor.PellomaId == pellomaId) is not { } actor)
            return;
        if (tick % PoseInterval == 0)
            track.Record(actor.Pose(at), tick);
        if (tick % MouthInterval == 0 && actor.Mouth(at) is { } mouth)
            track.Record(mouth, tick);
        if (tick % FaceInterval == 0)
            track.Record(
                playbill.Thanks?.At(tick, pellomaId) is null
                    ? actor.Face(at)
                    : new AnimatorMediaData { StateName = Thanks.Face },
                tick
            );
    }
}

/// <summary>What a performer says, over her head; without words it isn't seen.</summary>
sealed class BalloonTrack(Playbill playbill, int pellomaId)
{
    const string Model = "Balloon",
        Words = "Words";

    /// <summary>How far up her head ends when she stands upright.</summary>
    const float Height = 1.46f;
    const int Interval = 200;

    Line? last;
    string said = "";
    long since;

    public static InstrumentTrackInfo Appear(int pellomaId) =>
        StageThing.Announce(TrackIds.BalloonOf(pellomaId), Model, new(0, Height, 0));

    public void Play(WrittenTrack track, long tick)
    {
        var (act, at) = playbill.At(tick);
        var line = act.Lines.FirstOrDefault(IsNow);
        var isNew = line is not null && line != last;
        last = line;
        if (tick % Interval != 0 && !isNew)
            return;
        var thanks = playbill.ThanksOf(act, pellomaId, at, tick);
        // Her own line disappears while a colleague thanks a viewer.
        if (line is not null && thanks is null && playbill.IsSomebodyThanking(act, at, tick))
            line = null;
        var words = thanks ?? line?.Words ?? "";
        since =
            thanks is null && line is not null ? tick - at + line.At
            : words == said ? since
            : tick;
        said = words;
        track.Record(
            new InstrumentTextEventData
            {
                Revision = since,
                OccuredTick = since,
                TextList = [new TextEventData { ID = Words, Text = words }],
            },
            tick
        );
        if (words == "" || act.Actors.FirstOrDefault(actor => actor.PellomaId == pellomaId) is not { } actor)
            return;
        track.Record(StageThing.Standing(actor.Head(at)), tick);

        bool IsNow(Line line) => line.PellomaId == pellomaId && line.At <= at && at < line.Until;
    }
}

/// <summary>What the viewers do, for all others to see. Each travels alone, since a datagram has little room.</summary>
sealed class AudienceTracks(Guestbook guests)
{
    const int Interval = 200,
        CountInterval = 1000;

    public void PlayChat(WrittenTrack track, long tick)
    {
        if (tick % Interval == 0)
            foreach (var comment in guests.Between(tick - Interval, tick).Comments)
                track.Record(new ChatMediaData { ChatList = [comment] }, tick);
    }

    public void PlayGifts(WrittenTrack track, long tick)
    {
        if (tick % Interval == 0)
            foreach (var gift in guests.Between(tick - Interval, tick).Gifts)
                track.Record(new GiftNoticeMediaData { GiftNoticeList = [gift] }, tick);
    }

    public void PlayCounts(WrittenTrack track, long tick)
    {
        if (tick % CountInterval != 0)
            return;
        var (points, claps) = guests.CountUntil(tick);
        track.Record(new LiveMediaData { SupportPoint = points, TotalTapCheerCount = claps }, tick);
    }
}

/// <summary>Who has the most points so far, on the wall behind the stage. It is away where performers stand on the podium, whose faces it would cover, during games, which have displays of their own, and while the screen tells an act's title, which would cover it.</summary>
sealed class FanBoard(Playbill playbill, Guestbook guests, int place)
{
    const string Model = "FanBoard";
    const int Interval = 1000;

    /// <summary>Places of the first, the second and the third; where the band tells what is on, there is only the last one. They keep clear of the buttons at the right, also when the camera looks from the side: so they are hardly further away than the performers.</summary>
    public static readonly Vector3[] Places = [new(-.47f, 1.87f, -.4f), new(.13f, 1.97f, -.4f), new(.8f, 1.87f, -.4f)];

    string? shown;
    long since;

    public static int Count => Places.Length;

    public static InstrumentTrackInfo Appear(int place) =>
        StageThing.Announce(TrackIds.OfFan(place), Model, Places[place - 1]);

    public void Play(WrittenTrack track, long tick)
    {
        if (tick % Interval != 0)
            return;
        track.Record(StageThing.Standing(Places[place - 1]), tick);
        var (act, time) = playbill.At(tick);
        var isAway =
            act.Game is not null
            || Podium.IsFor(act.Cast.Length)
            || act.IsSetAt(time)
            || act.IsSetAt(time + Interval)
            || HasTitle(tick);
        var fan = isAway ? null : guests.FansUntil(tick).ElementAtOrDefault(place - 1);
        if (fan?.UserId != shown || since == 0)
        {
            shown = fan?.UserId;
            since = tick;
        }
        track.Record(
            new InstrumentRankingUserEventData
            {
                Revision = since,
                OccuredTick = since,
                Ranking = fan is null ? 0 : (uint)place,
                UserID = fan?.UserId ?? "",
                UserName = fan?.Name ?? "",
                UserIconURL = fan?.Picture ?? "",
            },
            tick
        );
    }

    /// <summary>Looks ahead as far as to the next time that this board is told anything.</summary>
    bool HasTitle(long tick)
    {
        var (act, time) = playbill.At(tick + Interval);
        return Captions.TitleTime(act) is > 0 and var title && time < title + Interval;
    }
}
