/*
 * Queues the scenes for first steps into prefectures and plays them one at a time.
 * OnReceiveGeneralEvent adds a talk to m_GeneralTalkList and saves it; MapQuestManager reads Next
 * when the player only walks and requests the region change. The event
 * OnNotifyFirstEnterPrefecture then takes the talk off the list and starts PlayPrefectureScene as
 * a coroutine on the manager. Whether the scene plays or its enemy can't be loaded, the coroutine
 * ends with SkipReserveEvent for the talk's type.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using static MapQuestManager;

/// <summary>The first step into a prefecture. A short scene shows its name, and the enemies that exist only there.</summary>
sealed class MapQuestPrefectures : IDisposable
{
    /// <summary>
    /// The placeholder is filled with the talk's Params.
    /// </summary>
    const string LocalEnemyPath = "Map/Enemy/{0}/Enemy";
    const float SnapshotFade = 0.1f;

    /// <summary>Canvas units by which the sign hangs lower than in the town: the button that skips the scene is beside its place there.</summary>
    const float SkipHeight = 130;

    /// <summary>Positions and scales of the prefecture's own enemies in the scene. An enemy's feet are half its size below its position.</summary>
    static readonly (Vector3 Place, float Size)[] s_LocalEnemies =
    [
        (new(-1.15f, 0.25f, -0.9f), 0.5f),
        (new(1.2f, 0.275f, -1.2f), 0.55f),
        (new(0.55f, 0.25f, -2.6f), 0.5f),
    ];

    /// <summary>
    /// Needed to run the coroutine, since this class isn't a component itself.
    /// </summary>
    readonly MapQuestManager m_Quests;
    readonly IDispatcher m_Dispatcher;
    /// <summary>
    /// In order of arrival. Next gives the oldest, while KeepUnseen saves the newest.
    /// </summary>
    readonly List<MapGeneralTalk> m_GeneralTalkList = [];
    /// <summary>
    /// The same parameters serve each fade out and fade in, so that a fade in lifts the black that
    /// a fade out has laid.
    /// </summary>
    readonly SequenceFade.FadeParam m_PrefectureFade = new() { FadeType = SequenceFade.FadeType.BlackFade };

    public MapQuestPrefectures(MapQuestManager quests, IDispatcher dispatcher)
    {
        m_Quests = quests;
        m_Dispatcher = dispatcher;
        m_Dispatcher.Bind(this);
    }

    /// <summary>The next scene to play; null when none waits.</summary>
    public MapGeneralTalk? Next => m_GeneralTalkList.Count > 0 ? m_GeneralTalkList[0] : null;

    public void Dispose() => m_Dispatcher.Unbind(this);

    static bool IsAboutPrefecture(MapGeneralTalk talk) =>
        talk.Type
            is MapGeneralTalkType.FirstEnterPrefecture
                or MapGeneralTalkType.WalkAfterFirstQuestClearAndFirstEnterPrefecture;

    [EventHandler(MapGeneralEventManager.Event.ReceiveGeneralEvent)]
    void OnReceiveGeneralEvent(MapGeneralTalk talk)
    {
        // Type and AssetPath together identify a scene. One that already waits isn't added again,
        // for example when it is both restored and newly reported.
        if (
            !IsAboutPrefecture(talk)
            || m_GeneralTalkList.Exists(waiting => waiting.Type == talk.Type && waiting.AssetPath == talk.AssetPath)
        )
            return;
        m_GeneralTalkList.Add(talk);
        KeepUnseen();
    }

    /// <summary>Adds the scene that wasn't played on the last visit.</summary>
    public void RestoreFirstEnterTalk()
    {
        var saved = SaveData.I.Map;
        // A saved talk without an asset path counts as none.
        if (saved.FirstEnterPrefectureTalk is not { AssetPath: { Length: > 0 } } talk)
            return;
        // The talk isn't put in the list directly. It goes to MapGeneralEventManager and gets in
        // when that reports it with ReceiveGeneralEvent.
        m_Dispatcher.Dispatch(MapGeneralEventManager.ReceiveEvent.ReceiveEvent, talk);
    }

    /// <summary>Saves the scene that waits, so that the next visit plays it if the player leaves before.</summary>
    void KeepUnseen()
    {
        // There is room for one talk in the save. With A and B waiting, B is saved; once B is
        // played, A takes its place, and after A the entry is cleared.
        if (m_GeneralTalkList.Count > 0)
            SaveData.I.Map.SetFirstEnterPrefectureTalk(m_GeneralTalkList[^1]);
        else
            SaveData.I.Map.ClearFirstEnterPrefectureTalk();
        SaveData.I.Save();
    }

    [EventHandler(ReceiveEvent.OnNotifyFirstEnterPrefecture)]
    void PlayFirstEnterPrefectureCutScene(MapGeneralTalk talk)
    {
        var index = m_GeneralTalkList.FindLastIndex(waiting =>
            waiting.Type == talk.Type && waiting.AssetPath == talk.AssetPath
        );
        // The index is -1 if the talk never waited here; it is played all the same.
        if (index >= 0)
            m_GeneralTalkList.RemoveAt(index);
        // The save is updated before the scene starts, so a scene that has begun isn't restored on
        // the next visit.
        KeepUnseen();
        m_Quests.Run(PlayPrefectureScene(talk));
    }

    IEnumerator PlayPrefectureScene(MapGeneralTalk talk)
    {
        // The enemy starts loading before the preload of the sequence, so both can proceed
        // together. The UI stays locked only until the enemy's load has completed, successfully or
        // not.
        var enemy = ResourceManager.I.Load<SceneObject>(string.Format(LocalEnemyPath, talk.Params)).ToFuture();
        using (InputManager.I.UIBlocker.HandledLock())
        {
            SequenceManager.I.Preload(talk.AssetPath);
            yield return WaitFor.Until(() => enemy.Completed);
        }
        // This check stands before music, cameras and screen are touched, so that leaving here
        // needs nothing to be restored.
        if (enemy.Value is not { } local)
        {
            AppLog.Map.Error(
                "対象のGiftが読み込めなかったため県またぎカットシーンをスキップします。ID : {0}",
                talk.Params
            );
            m_Dispatcher.Dispatch(MapGeneralEventManager.ReceiveEvent.SkipReserveEvent, talk.Type);
            yield break;
        }
        SoundManager.I.StopBgm(BgmFadeSeconds);
        yield return WaitFor.Callback(done => SequenceFade.FadeOut(m_PrefectureFade, done));
        // The cameras are switched off only now that the screen is black, and on again below
        // before it clears, so the player doesn't see the change.
        m_Dispatcher.Dispatch(MapCameraManager.ReceiveEvent.CameraEnable, false);
        UIManager.I.EnableEventUICamera(false);
        // Remembered before the change, to be restored after the scene. Without a mixer the map's
        // snapshot is assumed.
        var snapshot = SoundManager.I.Mixer?.CurrentSnapshot ?? MainMixer.Snapshot.Map;
        SoundManager.I.ChangeSnapshot(MainMixer.Snapshot.CutScene, SnapshotFade);
        // The sequence fades in at the end of SetUpPrefectureScene and fades out in its EndEvent,
        // so the screen is black again when this wait is over.
        yield return SequenceManager
            .I.Play(
                talk.AssetPath,
                new SequenceEvents
                {
                    OnLoadScene = roots => SetUpPrefectureScene(roots, local),
                    EndEvent = EventInjector.Convert(done => SequenceFade.FadeOut(m_PrefectureFade, done), ""),
                }
            )
            .WaitForCompletion();
        UIManager.I.EnableEventUICamera(true);
        m_Dispatcher.Dispatch(MapCameraManager.ReceiveEvent.CameraEnable, true);
        SequenceFade.FadeIn(m_PrefectureFade);
        SoundManager.I.ChangeSnapshot(snapshot, SnapshotFade);
        m_Dispatcher.Dispatch(Event.BackBgm);
        m_Dispatcher.Dispatch(MapGeneralEventManager.ReceiveEvent.SkipReserveEvent, talk.Type);
    }

    void SetUpPrefectureScene(IReadOnlyList<SceneObject> roots, SceneObject local)
    {
        // Takes the first canvas found under the roots, going by their order. Without one, nothing
        // is added to the scene.
        if (
            roots.Select(root => root.GetInChildren<Canvas>(true)).FirstOrDefault(found => found is not null)
            is not { } canvas
        )
            return;
        var set = canvas.Object.Parent!;
        // The enemies become children of the canvas's parent, so the places are relative to it.
        // Each height is half the size, as 0.275 is for 0.55, which puts the feet at 0; change the
        // two together.
        foreach (var (place, size) in s_LocalEnemies)
        {
            var enemy = local.Copy(set);
            enemy.Transform.LocalPosition = place;
            enemy.Transform.LocalScale = new Vector3(size);
            enemy.SetLayer(Layer.Sequence, true);
        }
        // The names on the sign come from the user's present location, not from the talk.
        var here = UserManager.I.UserDataSet!.UserLocation!;
        var banner = BuiltIn.Load<SceneObject>(UIMapArrivalPrefecture.AssetPrefecturePath)!.Copy(canvas.Object);
        banner.SetLayer(Layer.Sequence, true);
        banner.Get<Box>()!.Anchored -= new Vector2(0, SkipHeight);
        banner.Get<UIMapArrivalPrefecture>()!.ShowMove(here.PrefectureNameJapanese, here.PrefectureNameEnglish, null);
        // Comes last, so that the black covers the scene until the enemies and the sign are in
        // place.
        SequenceFade.FadeIn(m_PrefectureFade);
    }
}
