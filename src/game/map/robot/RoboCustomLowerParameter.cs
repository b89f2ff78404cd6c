using Brevant.Net;

namespace Brevant;

/// <summary>What a pair of legs sounds like and stirs up, and how high the body sits on it. It stands in the data of the legs.</summary>
[Serializable]
public class RoboCustomLowerParameter
{
    /// <summary>The beginning of the paths of moving effects; their type follows.</summary>
    public const string EFFECT_PATH = "Map/Player/MoveEffects/";

    /// <summary>Where the effects of a kind hang, counted from 1.</summary>
    public const string EFFECT_LOCATER_FORMAT = "eff_{0:D2}";

    public enum EffectType
    {
        Marks = 0,
        Splatter = 1,
        Attached = 2,
        Damage = 3,
        Destroy = 4,
    }

    public enum MoveSeType
    {
        Foot = 0,
        Engine = 1,
    }

    /// <summary>How much higher the body sits while the robot stands and walks, to look over the prompts. Metres of the robot.</summary>
    public float ExtraOffsetY;
    public EffectInfo[] EffectInfos = [];

    /// <summary>The effect that each kind of ground gives, such as dust.</summary>
    public FieldEffect[] FieldEffects =
    [
        new() { Type = FieldType.Road, Path = "EffMove_Splatter_WhiteSmoke_M" },
        new() { Type = FieldType.Path, Path = "EffMove_Splatter_NormalSmoke_M" },
        new() { Type = FieldType.Grass, Path = "EffMove_Splatter_NormalSmoke_M" },
        new() { Type = FieldType.Railroad, Path = "EffMove_Splatter_NormalSmoke_M" },
        new() { Type = FieldType.Water, Path = "EffMove_Splatter_Splash_M" },
    ];
    public LegMoveSEParam MoveSEParam = new();
    public RoboLowerPitchParam PitchParam = new();

    /// <summary>Motions of body and legs while the robot talks.</summary>
    public TalkAnimInfo m_TalkAnimInfo = new();

    /// <summary>Numbers of the animators' controllers; 0 for the common ones.</summary>
    [Serializable]
    public class TalkAnimInfo
    {
        public int OverrideAnimNum;
        public int LowerAnimNum;
    }

    [Serializable]
    public class EffectInfo
    {
        public EffectType EffectType;
        public string[] EffectNames = [];
    }

    [Serializable]
    public class FieldEffect
    {
        public FieldType Type;
        public string Path;
    }
}

/// <summary>The sounds of a pair of legs. A ground without any has those of `AlwaysSE`.</summary>
[Serializable]
public class LegMoveSEParam
{
    public RoboCustomLowerParameter.MoveSeType MoveSeType = RoboCustomLowerParameter.MoveSeType.Engine;
    public SoundId.SE[] AlwaysSE = [SoundId.SE.MapMoveLegCaterpillar];

    /// <summary>The sounds for each ground, of which one is heard at a time.</summary>
    public SoundId.SE[] RoadSE = [],
        PathSE = [],
        GrassSE = [],
        RailroadSE = [],
        WaterSE = [],
        BeachSE = [],
        WaterEdgeSE = [];

    /// <summary>Has for each `FieldType` whether its sounds follow one another in their order, as left and right do. All others are mixed.</summary>
    public bool[] IsInOrderLegSE = [];

    /// <summary>The sound with which the legs are put on.</summary>
    public SoundId.SE EquipSE;

    /// <summary>The ground's own noise under them.</summary>
    public SoundId.SE RoadNoise = SoundId.SE.MapNoiseRoad,
        PathNoise = SoundId.SE.MapNoisePath,
        GrassNoise = SoundId.SE.MapNoiseGrass,
        RailroadNoise = SoundId.SE.MapNoisePath,
        WaterNoise = SoundId.SE.MapNoiseWater;

    /// <summary>An additional sound that is played now and then: its average distance in metres, and how much that varies.</summary>
    public SoundId.SE RegularSE;
    public float SoundInterval,
        FluctuationWidth;
}

/// <summary>How slope, stamina and speed change the pitch of the legs' sounds.</summary>
[Serializable]
public class RoboLowerPitchParam
{
    public bool UseAngle;

    /// <summary>Pitch of the sound on the steepest way up, and down.</summary>
    public float AnglePitchMax = 0.7f,
        AnglePitchMin = 1.3f;
    public float CautionMaxAnglePitch = 0.5f,
        CautionMinAnglePitch = 1.1f;
    public float DangerMaxAnglePitch = 0.5f,
        DangerMinAnglePitch = 0.7f;
    public bool UseSpeed;
    public float TimeStretchMax = 1.2f,
        TimeStretchMin = 0.8f;

    /// <summary>Kilometres an hour above and below the legs' own speed.</summary>
    public float UpperRange = 180,
        LowerRange = 180;
}
