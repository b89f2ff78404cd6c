namespace Brevant;

/// <summary>Which part of the day the world shows.</summary>
public enum Situation
{
    DayTime = 0,
    SunSet = 1,
    Night = 2,
}

/// <summary>Which way the sun stands.</summary>
public enum MapLensFlareDirection
{
    Forward = 0,
    Back = 1,
    Right = 2,
    Left = 3,
}

/// <summary>How a part of the country looks at one time of day: ground, water, air, light, plants and towns.</summary>
public class MapGroundData : DataAsset
{
    public Situation Situation;
    public Color HorizonColor;
    public float FogDensity = 0.0008f;
    public float FogDensityForHeight = 0.0004f;
    public string SkyDomePath = "";
    public Vector2 SkyDomeTillingForShooting = Vector2.One;
    public Vector2 SkyDomeOffsetForShooting;
    public ScreenGradientData ScreenGradient = new();
    public Color ShadowColor;
    public float ShadowIntensity = 1;
    public Color ShadeColor;
    public MapTerrainTextureSet? TextureSet;
    public float WaterSpecularPower = 2000;
    public Color WaterSpecularColor = Color.White;
    public float WaterShadowWidth = 0.49f;
    public float WaterShadowPower = 0.96f;
    public Color WaterShadowColor = Color.Black;
    public Color WaterGroundColor = new(0, 0.2627451f, 0.23137255f);
    public Color WaterFarColor = new(0, 0.54509807f, 1);
    public float WaterFarDistMin = -1.3f;
    public float WaterFarDistMax = 71.8f;
    public string LensFlarePath = "";
    public MapLensFlareDirection LensFlareDirection;
    public string EnvironmentWindPath = "";
    public string EnvironmentFarPath = "";
    public SoundId.SE EnvironmentSeId = SoundId.SE.MapEnvironmentNormal;
    public SoundId.SE[] EnvironmentRandomSeIds = [];
    public float EnvironmentRandomWaitTimeMin = 10;
    public float EnvironmentRandomWaitTimeMax = 30;
    public Color AmbientColor = new(0.5f, 0.5f, 0.5f);
    public Color LightColor;
    public Vector3 LightVec = new(70, -130, 0);
    public string[] TreePaths = [];
    public string[] FlowerPaths = [];
    public TreeData[] TreeDatas = [];

    /// <summary>Places in `TreePaths` of trees in which no enemy hides, with commas between them.</summary>
    public string EnemyExclusionTreeIdxes = "";
    public float TreeRandScaleMin = 1;
    public float TreeRandScaleMax = 1.5f;
    public float RegionTreeRadius = 8;
    public string EnvHitEffNormalPath = "";
    public MapMatCapColorData TreeColor = new();
    public MapMatCapColorData SignalColor = new();
    public MapMatCapColorData FlowerColor = new();
    public MapForestData ForestData = new();
    public Color CityColor;
    public Color CityShadowColor;
    public Color CityRimColor;
    public CityWindowMaterialData[] CityWindowMaterialData = [];
    public bool CityWindowFog = true;
    public CityEffectData[] CityEffectData = [];
    public Texture? FishTexture;
}

/// <summary>The trees that grow up to a height above the sea.</summary>
[Serializable]
public class TreeData
{
    public float Height;
    public int TreeCount;

    /// <summary>Places in `TreePaths`, with commas between them.</summary>
    public string TreeTypeIndex = "";
}

[Serializable]
public class MapMatCapColorData
{
    public Color MulColor = Color.White;
    public Color RimColor;
}

[Serializable]
public class MapForestData
{
    public float GridSize;

    /// <summary>How many of a hundred places above this height stay empty.</summary>
    public float DeleteProp;
    public float EdgeSize;

    /// <summary>How many of a hundred painted tiles get a forest.</summary>
    public float CreateProp;
}

[Serializable]
public class CityWindowMaterialData
{
    public string Prefix = "";
    public Material? Material;
}

[Serializable]
public class CityEffectData
{
    public string MaterialName = "";
    public float Power;
}

[Serializable]
public class HeightSubColorData
{
    public float Height;
    public float Ratio;
}
