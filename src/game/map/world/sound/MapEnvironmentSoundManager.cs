/*
 * Keeps the looped sounds in step with where the robot is and what is going on. Event handlers
 * store a change in the ground, dungeon, facility or pause state and call Refresh, which compares
 * the wanted loops with m_EnvSoundList and starts or fades out the difference. The river goes its
 * own way: CheckWater asks m_Water, which answers through SetRiver. A pause ends loops, whereas
 * Mute only turns them down. Init binds the handlers last, since they use the player and both
 * helpers.
 */
using Brevant;
using Brevant.Net;
using Map.Controller;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

/// <summary>Plays the sounds of the surroundings: the hum of day or night, now and then a bird, the river near by, and the sounds of a dungeon.</summary>
public class MapEnvironmentSoundManager : Component
{
    const float FadeOutTime = 1.5f;
    const float SnapshotTime = 0.1f;

    /// <summary>Sounds that go on and on, with how loud each would be.</summary>
    readonly Dictionary<SoundId.SE, SoundInfo> m_EnvSoundList = [];
    MapEnvironmentWaterSoundController m_Water;
    MapEnvironmentRandomSoundController m_Random;
    IMapPlayerListener m_Player;
    MapGroundData? m_Ground;
    MapDungeonInsideData.SituationInfo? m_DungeonInsideData;
    /// <summary>
    /// The mixer state from before the dungeon; null means that no dungeon reverb is on.
    /// </summary>
    MainMixer.Snapshot? m_PrevSnapShot;
    SoundId.SE m_FacilitySeId;
    bool m_IsStoped;

    /// <summary>The surroundings are silent at first, while the episode loads.</summary>
    Pause m_Pauses = Pause.LoadingEpisode;

    public enum ReceiveEvent
    {
        PlayEnvSound = 0,
    }

    /// <summary>Why the surroundings are silent.</summary>
    [Flags]
    enum Pause
    {
        Event = 1,
        LoadingEpisode = 2,
        Synopsis = 4,
        Album = 8,
        Battle = 16,
    }

    class SoundInfo
    {
        /// <summary>
        /// VolumeRate is the volume without muting, kept so that Mute can bring it back.
        /// </summary>
        public ISoundPlayContext Context;
        public float VolumeRate = 1;
    }

    public void Init(IDispatcher dispatcher, IMapPlayerListener playerListener, Camera camera)
    {
        m_Player = playerListener;
        m_Water = new(this, playerListener, camera);
        m_Random = new(this);
        dispatcher.Bind(this);
    }

    /// <summary>Starts and stops sounds to match the place where the robot is.</summary>
    void Refresh()
    {
        // The first case that fits wins, so the sound of a facility plays on even during a pause.
        // On the terrain map the list has one entry even if that is None, which the river test
        // below relies on.
        var wanted =
            m_FacilitySeId != SoundId.SE.None ? [m_FacilitySeId]
            : m_Pauses != 0 ? []
            : m_Player.IsTerrainMap ? [m_Ground?.EnvironmentSeId ?? SoundId.SE.None]
            : m_DungeonInsideData?.EnvironmentSeIds ?? [];
        // The keys are copied because StopEnvSound removes entries during the loop. The river is
        // never in the wanted list of the town by way of SetRiver, so it is spared on the terrain
        // map unless a pause has emptied the list.
        foreach (var id in m_EnvSoundList.Keys.Except(wanted).ToArray())
            if (id != SoundId.SE.MapEnvironmentRiver || wanted.Length == 0 || !m_Player.IsTerrainMap)
                StopEnvSound(id);
        foreach (var id in wanted)
            PlayEnvSound(id);
        // Random sounds depend on pause and place, not on the facility. Play leaves a running task
        // alone if it gets the same array, so frequent refreshes do not restart the wait.
        if (m_Pauses != 0)
            m_Random.Stop();
        else if (m_Player.IsTerrainMap && m_Ground is { } ground)
            m_Random.Play(
                ground.EnvironmentRandomSeIds,
                ground.EnvironmentRandomWaitTimeMin,
                ground.EnvironmentRandomWaitTimeMax
            );
        else if (m_DungeonInsideData is { } dungeon)
            m_Random.Play(
                dungeon.EnvironmentRandomSeIds,
                dungeon.EnvironmentRandomWaitTimeMin,
                dungeon.EnvironmentRandomWaitTimeMax
            );
        else
            m_Random.Stop();
    }

    void SetPause(Pause pause, bool isOn)
    {
        m_Pauses = isOn ? m_Pauses | pause : m_Pauses & ~pause;
        Refresh();
        // SetRiver turns the river away during a pause, so it has to be asked for again once the
        // last reason is gone.
        if (m_Pauses == 0)
            CheckWater();
    }

    /// <summary>
    /// Other code can start a loop through this event too, but the next Refresh ends it if the
    /// place does not call for it. A loop that already plays is not started twice, and one begun
    /// while muted starts at volume 0.
    /// </summary>
    [EventHandler(ReceiveEvent.PlayEnvSound)]
    void PlayEnvSound(SoundId.SE id)
    {
        if (id != SoundId.SE.None && !m_EnvSoundList.ContainsKey(id))
            m_EnvSoundList[id] = new() { Context = SoundManager.I.PlaySe(id, m_IsStoped ? 0 : 1, loop: true) };
    }

    void StopEnvSound(SoundId.SE id)
    {
        // The entry goes at once, while the sound still fades; if it is wanted again in that time,
        // a new playback starts.
        if (m_EnvSoundList.Remove(id, out var sound))
            sound.Context.FadeOut(FadeOutTime);
    }

    /// <summary>Sets the river's volume and pan; null when it is too far away.</summary>
    internal void SetRiver((float Volume, float Pan)? river)
    {
        if (river is not { } heard || m_Pauses != 0)
        {
            StopEnvSound(SoundId.SE.MapEnvironmentRiver);
            return;
        }
        PlayEnvSound(SoundId.SE.MapEnvironmentRiver);
        // The entry is sure to exist, as PlayEnvSound has just added it or found it there.
        var sound = m_EnvSoundList[SoundId.SE.MapEnvironmentRiver];
        sound.VolumeRate = heard.Volume;
        sound.Context.SetVolume(m_IsStoped ? 0 : heard.Volume);
        sound.Context.Pan = heard.Pan;
    }

    /// <summary>Makes all sounds silent, though they go on.</summary>
    void Mute(bool isMuted)
    {
        // This is a plain flag, not a count, so the last call decides, whichever event it came
        // from.
        m_IsStoped = isMuted;
        foreach (var sound in m_EnvSoundList.Values)
            sound.Context.SetVolume(isMuted ? 0 : sound.VolumeRate);
    }

    void CheckWater()
    {
        if (m_Player.IsTerrainMap)
            m_Water.Check();
    }

    void ChangeSnapshot(MainMixer.Snapshot snapshot) => SoundManager.I.ChangeSnapshot(snapshot, SnapshotTime);

    [EventHandler(GoogleMapManager.Event.ApplyGround)]
    void OnApplyGroundData(GoogleMapManager.ApplyGroundParam param)
    {
        m_Ground = param.Data;
        Refresh();
    }

    [EventHandler(MapDungeonManager.Event.PreGoDungeon)]
    void OnEnterDungeon() => Refresh();

    [EventHandler(MapDungeonManager.Event.PlayDungeonSe)]
    void OnPlayDungeonSe(MapDungeonInsideData.SituationInfo? info)
    {
        // Null means no news, and the data from before stays in force.
        m_DungeonInsideData = info ?? m_DungeonInsideData;
        // The snapshot is saved only on the first call in a dungeon. A later one would save the
        // reverb itself, and leaving could not bring back the sound of the town.
        if (m_DungeonInsideData is { SnapShot: not MainMixer.Snapshot.None } && m_PrevSnapShot is null)
        {
            m_PrevSnapShot = SoundManager.I.Mixer?.CurrentSnapshot ?? MainMixer.Snapshot.Map;
            ChangeSnapshot(MainMixer.Snapshot.ReverbDungeon);
        }
        Refresh();
    }

    /// <summary>The dungeon falls silent before the robot is out, and the town is heard after it, also when a jump or the story has brought the robot there.</summary>
    [EventHandler(MapDungeonManager.Event.EscapePlayer)]
    [EventHandler(MapDungeonManager.Event.EscapeComplete)]
    [EventHandler(MapJumpController.Event.MapJump)]
    void OnEscapeDungeon()
    {
        // One way out can raise several of these events. A second run finds no saved snapshot and
        // changes nothing in the mixer.
        m_DungeonInsideData = null;
        if (m_PrevSnapShot is { } before)
            ChangeSnapshot(before);
        m_PrevSnapShot = null;
        Refresh();
    }

    [EventHandler(MapFacilityManager.Event.Start)]
    void FacilityStart(MapFacilityManager.SetupParam room)
    {
        // Other facilities have no loop of their own, so the sounds of the place go on in them.
        if (room.Info.Data.FacilityType == FacilityType.GameCenter)
            m_FacilitySeId = SoundId.SE.MapEnvironmentGameCenter;
        Refresh();
    }

    [EventHandler(MapFacilityManager.Event.Finish)]
    void FacilityFinish()
    {
        m_FacilitySeId = SoundId.SE.None;
        Refresh();
    }

    [EventHandler(MapStateRegionChange.Event.Start)]
    void OnStartRegionChange() => Mute(true);

    [EventHandler(MapStateRegionChange.Event.Finish)]
    void OnFinishRegionChange() => Mute(false);

    /// <summary>
    /// The sound comes back when a region change finishes or the map camera is enabled.
    /// </summary>
    [EventHandler(SequenceStart.Event.Start)]
    void OnStartSequence() => Mute(true);

    [EventHandler(FixedDispatch.DispatchEvent.MapCameraEnable)]
    void EventCameraEnable(bool isEnabled) => Mute(!isEnabled);

    [EventHandler(MapTalkEventManager.Event.PlayEvent)]
    void OnPlayTalkEvent() => SetPause(Pause.Event, true);

    [EventHandler(MapTalkEventManager.Event.EndAllEvent)]
    void OnEndAllTalkEvent() => SetPause(Pause.Event, false);

    [EventHandler(MapEpisodeManager.Event.SendEpisodeStart)]
    void OnSendEpisodeStart() => SetPause(Pause.LoadingEpisode, true);

    /// <summary>
    /// This also ends the silence that m_Pauses starts with.
    /// </summary>
    [EventHandler(MapEpisodeManager.Event.CreateEventComplete)]
    void OnCreateEventComplete() => SetPause(Pause.LoadingEpisode, false);

    [EventHandler(EventSynopsis.Event.Open)]
    void OnOpenEventSynopsis() => SetPause(Pause.Synopsis, true);

    [EventHandler(EventSynopsis.Event.Close)]
    void OnCloseEventSynopsis() => SetPause(Pause.Synopsis, false);

    [EventHandler(UIMapEpisodeDetail.Event.PlayEpisode)]
    void OnPlayAlbumEpisode() => SetPause(Pause.Album, true);

    [EventHandler(UIMapEpisodeDetail.Event.PlayOtherEpisode)]
    void OnPlayAlbumOtherEpisode() => SetPause(Pause.Album, true);

    [EventHandler(UIMapEpisodeDetail.Event.EndEpisodee)]
    void OnEndAlbumEpisodee() => SetPause(Pause.Album, false);

    [EventHandler(MapEnemy.Event.Focus)]
    void OnShootingFocus() => SetPause(Pause.Battle, true);

    [EventHandler(MapState.BaseEvent.UnFocus)]
    void OnShootingUnFocus() => SetPause(Pause.Battle, false);

    [EventHandler(CharacterMoveInput.Event.CheckNearWater)]
    void CheckNearWater() => CheckWater();

    /// <summary>
    /// A turn of the camera changes the river's pan even if the robot stands still.
    /// </summary>
    [EventHandler(MapControllerCameraInput.Event.UpdateTargetCamera)]
    void UpdateTargetCamera() => CheckWater();

    protected override void OnDestroyed()
    {
        // Loops do not end by themselves, so each is faded out before its context is let go.
        foreach (var sound in m_EnvSoundList.Values)
            sound.Context.FadeOut(FadeOutTime);
        m_EnvSoundList.Clear();
    }
}
