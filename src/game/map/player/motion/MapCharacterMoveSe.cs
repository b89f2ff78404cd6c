/*
 * Chooses and plays the sounds that go with the robot's movement. `Attach` creates the component
 * and binds it to the dispatcher, and `OnChangeLeg` then fills the tables by ground and creates
 * the player that suits the legs. Movement, stops, ground changes and pitch are handed to that
 * player, which gets this object to work with. Separately, the distance events from the dispatcher
 * add up until the legs' regular sound is due.
 */
using Brevant;
using Brevant.Net;
using Map.Controller;
using Quorix.SimpleEvent;

/// <summary>The sounds of the robot's legs on the current ground.</summary>
public class MapCharacterMoveSe : Component, IMapCharacterListener
{
    /// <summary>Seconds.</summary>
    public const float StopDelay = 0.4f;

    readonly Dictionary<FieldType, SoundId.SE[]> m_MoveSeList = [];
    readonly Dictionary<FieldType, SoundId.SE> m_NoiseSeIds = [];
    MapPlayerManager m_Mgr;
    MapCharacter m_Character;
    IMapMoveSePlayer? m_SePlayer;
    /// <summary>
    /// Null while there are no legs or they have no sounds; `m_SePlayer` is then null too, so the
    /// calls to it do nothing.
    /// </summary>
    LegMoveSEParam? m_LegMoveSeParam;
    /// <summary>
    /// Index of the last sound played in order, shared by the grounds.
    /// </summary>
    int m_Step;
    float m_MovedDistance,
        m_NextInterval;

    /// <summary>Seconds for which a step can be heard.</summary>
    public float FadeOutInterval { get; } = MapConstant.Get("MoveLegFateInterval", 0.5f);

    public FieldType FootFieldType => m_Mgr.FootFieldType;

    /// <summary>
    /// Doesn't register the component as a listener of the character; `Move` and `Idle` arrive only
    /// after `AddListener`.
    /// </summary>
    public static MapCharacterMoveSe Attach(MapPlayerManager manager, MapCharacter character, IDispatcher dispatcher)
    {
        var sound = character.Object.Add<MapCharacterMoveSe>();
        sound.m_Mgr = manager;
        sound.m_Character = character;
        dispatcher.Bind(sound);
        return sound;
    }

    /// <summary>Chooses one of the sounds for this ground, at random or the next one; `None` where the legs are silent.</summary>
    public SoundId.SE PickMoveSe()
    {
        if (!m_MoveSeList.TryGetValue(FootFieldType, out var sounds) || sounds.Length == 0)
            return SoundId.SE.None;
        // A ground beyond the end of the list counts as not in order, so its sound is random.
        if (!m_LegMoveSeParam!.IsInOrderLegSE.ElementAtOrDefault((int)FootFieldType))
            return sounds[Dice.Random.Next(sounds.Length)];
        // Steps before it reads: with three sounds the indexes run 1, 2, 0. The remainder also
        // keeps the index in range after a change to a ground with fewer sounds.
        m_Step = (m_Step + 1) % sounds.Length;
        return sounds[m_Step];
    }

    public SoundId.SE NoiseSe => m_NoiseSeIds.GetValueOrDefault(FootFieldType);

    public void OnChangeLeg(RoboCustomLowerParameter? leg)
    {
        // The old player is destroyed before anything else, so it can't go on playing when the new
        // legs have no sounds.
        m_SePlayer?.OnDestroy();
        m_SePlayer = null;
        m_LegMoveSeParam = leg?.MoveSEParam;
        if (m_LegMoveSeParam is not { } param)
            return;
        SetSounds(FieldType.Road, param.RoadSE, param.RoadNoise);
        SetSounds(FieldType.Path, param.PathSE, param.PathNoise);
        SetSounds(FieldType.Grass, param.GrassSE, param.GrassNoise);
        SetSounds(FieldType.Railroad, param.RailroadSE, param.RailroadNoise);
        SetSounds(FieldType.Water, param.WaterSE, param.WaterNoise);
        SetSounds(FieldType.Beach, param.BeachSE, SoundId.SE.None);
        SetSounds(FieldType.WaterEdge, param.WaterEdgeSE, SoundId.SE.None);
        if (param.RegularSE != SoundId.SE.None)
            SoundManager.I.LoadSe(param.RegularSE);
        m_NextInterval = NextInterval(param);
        // Comes last, when the tables for the new legs are complete. Players for feet need the
        // body's animator, so the character's `Init` must have run.
        m_SePlayer =
            param.MoveSeType == RoboCustomLowerParameter.MoveSeType.Engine
                ? new MapMoveSePlayerEngine(this)
                : new MapMoveSePlayerFoot(this, m_Character.CharaAnim!.Object.GetOrAdd<AnimEventReceiver>());
    }

    void SetSounds(FieldType ground, SoundId.SE[] own, SoundId.SE noise)
    {
        // Grounds without sounds of their own use the common ones. If those are empty too,
        // `PickMoveSe` returns `None`.
        var sounds = own.Length > 0 ? own : m_LegMoveSeParam!.AlwaysSE;
        m_MoveSeList[ground] = sounds;
        m_NoiseSeIds[ground] = noise;
        foreach (var sound in sounds)
            SoundManager.I.LoadSe(sound);
    }

    public void Move() => m_SePlayer?.StartMove();

    public void Idle() => Stop();

    public void Touch() { }

    public void Stop() => m_SePlayer?.Stop();

    public void ChangeFieldType() => m_SePlayer?.ChangeFieldType();

    public void ApplyPitch(float pitch) => m_SePlayer?.ApplyPitch(pitch);

    [EventHandler(CharacterMoveInput.Event.MovementRawDistance)]
    void OnAddMovementDistance(float distance)
    {
        if (m_LegMoveSeParam is not { RegularSE: not SoundId.SE.None } param)
            return;
        // One call plays at most one sound, however long the distance, and what exceeds the
        // interval is dropped.
        m_MovedDistance += distance;
        if (m_MovedDistance <= m_NextInterval)
            return;
        SoundManager.I.PlaySe(param.RegularSE);
        m_MovedDistance = 0;
        m_NextInterval = NextInterval(param);
    }

    /// <summary>
    /// Spreads the interval evenly around its middle: 10 with a width of 4 gives 8 up to just under
    /// 12.
    /// </summary>
    static float NextInterval(LegMoveSEParam param) =>
        param.SoundInterval + param.FluctuationWidth * (Dice.Random.NextSingle() - 0.5f);

    protected override void OnDisabled() => Stop();

    protected override void OnDestroyed() => m_SePlayer?.OnDestroy();
}
