/*
 * Keeps shared vector values, builds gift icon paths and hands an array of vectors to the shaders'
 * global state.
 */
namespace Brevant;

public static class Constants
{
    /// <summary>The resolution for which screens are designed.</summary>
    public static readonly Vector2 CANVAS_SCALER_RESOLUTION_SIZE = new(750, 1334);
    public static readonly Vector2 VECTOR2_ZERO = Vector2.Zero,
        VECTOR2_ONE = Vector2.One;
    public static readonly Vector3 VECTOR3_ZERO = Vector3.Zero,
        VECTOR3_ONE = Vector3.One;
    public static readonly Vector4 VECTOR4_ZERO = Vector4.Zero,
        VECTOR4_ONE = Vector4.One;
}

public static class AssetPathUtility
{
    const string GiftPath = "GiftIcon/";

    /// <summary>
    /// The id is appended without padding: 12 gives "GiftIcon/12".
    /// </summary>
    public static string GetGiftPath(int id) => GiftPath + id;
}

/// <summary>Values that all shaders read.</summary>
public static class ShaderGlobal
{
    /// <summary>
    /// Converted from its text once, when the type is initialized, and reused by each set.
    /// </summary>
    static readonly NameId HexTowerPosId = "_HexTowerPos";

    public static Vector4[] HexTowerPos
    {
        set => Drawing.Global.SetArray(HexTowerPosId, value);
    }
}
