/*
 * Shows gifts on the stage without asking a server. The static Create loads the settings and only
 * then binds the component to the dispatcher, so gifts sent earlier aren't heard. Each Create
 * event takes the next of three places in turn and starts a coroutine, which waits, loads the
 * gift, removes the oldest ones if the place is full and plays the appearance. m_Places remembers
 * what stands where, and the transparency controller is updated every frame.
 */
using System.Collections;
using Brevant.Net;
using Brevant.Share;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.Sequences;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Puts a new user's gifts on the stage of his first lives: those are recorded, so no performer's device hears of them.</summary>
public class InstrumentLocalCreater : Component
{
    /// <summary>A gift appears after this many seconds, as in other lives, where the server answers first.</summary>
    const float DummyApiDelay = 1;

    /// <summary>Where gifts appear: at the performers' feet.</summary>
    static readonly Vector3[] m_PopPositions = [new(.38f, 0, .75f), new(-.38f, 0, .75f), new(0, 0, .95f)];
    static readonly Vector3 m_GiftLookAt = new(0, 0, 3);

    /// <summary>
    /// One list for each entry of m_PopPositions, oldest gift first. Both must have the same
    /// length, since one index serves both.
    /// </summary>
    readonly List<SceneObject>[] m_Places =
    [
        [],
        [],
        [],
    ];
    readonly TransparentController m_TransparentController = new();
    GiftPopSetting m_Setting;
    int m_CreateCount;

    public enum ReceiveEvent
    {
        Create = 0,
    }

    public class Param
    {
        public required GiftItem Gift;
    }

    public static IFuture<InstrumentLocalCreater> Create(IDispatcher dispatcher, SceneObject root)
    {
        var creater = root.Add<InstrumentLocalCreater>();
        return ResourceManager
            .I.Load<GiftPopSetting>(GiftPopSetting.AssetPath)
            .AddOwner(creater)
            .ToFuture()
            .Concat(setting =>
            {
                creater.Setup(dispatcher, setting);
                return creater;
            });
    }

    void Setup(IDispatcher dispatcher, GiftPopSetting setting)
    {
        m_Setting = setting;
        dispatcher.Bind(this);
    }

    protected override void OnFrame() => m_TransparentController.Update();

    [EventHandler(ReceiveEvent.Create)]
    void CreateInstrument(Param param)
    {
        // The place is fixed before the delay, so gifts sent quickly still spread out: counts 0,
        // 1, 2, 3 give places 0, 1, 2, 0. Without the pool the gift is dropped and the count
        // stays.
        if (AppearancePool.IsValid())
            Run(Create(param.Gift, m_CreateCount++ % m_PopPositions.Length));
    }

    IEnumerator Create(GiftItem gift, int location)
    {
        yield return WaitFor.Seconds(DummyApiDelay);
        var place = new SceneObject($"Gift {gift.Id}", Object);
        var position = m_PopPositions[location];
        // Turns the gift towards the look-at point; from the first place the direction is (-0.38,
        // 0, 2.25).
        place.Transform.Place(position, Rotations.Look(m_GiftLookAt - position, Vector3.UnitY));
        var loading = ResourceManager.I.Instantiate<SceneObject>(
            string.Format(ThrowGiftUtil.GiftPath, gift.Id),
            place.Transform
        );
        loading.UseManualHandling = true;
        yield return loading;
        if (loading.Error is not null)
        {
            // The empty holder is removed before it enters m_Places, so a failed gift pushes out
            // no older one.
            place.Destroy();
            yield break;
        }
        ThrowGiftUtil.HoldStill(loading.Value);
        MakeRoom(location).Add(place);
        // A size missing from the settings leaves the gift's own scale.
        if (m_Setting.TryGetSize(gift.ObjectSize, out var size))
            loading.Value.Transform.LocalScale = size;
        m_TransparentController.OnCreateObject(loading.Value);

        var director = loading.Value.Get<Director>();
        var context = SyncAppearance.GetContext(
            AppearanceUtil.GetYellAppearanceType(gift.ObjectSize, isEffect: true),
            isIn: true
        );
        // A launched gift starts its animation only when it is released, the others at once. The
        // handler is attached before context.Play, so a release can't be missed.
        if (context is YellLaunchAppearanceCtx launch)
            launch.OnRelease += () => director?.Play(PlayerMode.None);
        else
            director?.Play(PlayerMode.None);
        m_Setting.TryGetAppearanceSize(gift.ObjectSize, out var scale);
        context.Play(
            new AppearanceCtxParam
            {
                Position = position,
                Rotation = place.Transform.Rotation,
                Scale = scale,
                Target = place,
            }
        );
    }

    /// <summary>The oldest ones make way.</summary>
    List<SceneObject> MakeRoom(int location)
    {
        var place = m_Places[location];
        // With a limit of 3 and 3 gifts, one goes and the caller's Add makes it 3 again. No limit,
        // or one of 0 or less, removes nothing.
        while (m_Setting.TryGetLimit(location, out var most) && most > 0 && place.Count >= most)
        {
            place[0].Destroy();
            place.RemoveAt(0);
        }
        return place;
    }
}
