namespace Brevant.EventOperations;

/// <summary>Where the stage's camera stands, and how it comes near to each character.</summary>
public class ConstantData : DataAsset
{
    public enum CameraFocusType
    {
        Up1 = 0,
        Up2 = 1,
        None = 2,
        Default = 3,
        Up3 = 4,
    }

    [Serializable]
    public class CameraFocusPos
    {
        public CameraFocusType Type;

        /// <summary>Relative to the character's feet.</summary>
        public Vector3 Pos;
        public float Fov;
    }

    [Serializable]
    public class CharaCameraFocusPos
    {
        public string Chara = "";
        public CameraFocusPos[] PosList = [];
    }

    public Vector3 CameraDefaultPos;

    /// <summary>Horizontal field of view in degrees, like every field of view in this file.</summary>
    public float CameraDefaultFov = 60;
    public CharaCameraFocusPos[] CharaCameraFocusPosList = [];

    /// <summary>The default for a character who has no such place.</summary>
    public Vector3 GetCameraFocusPos(string chara, CameraFocusType type, out float fov)
    {
        var places = Array.Find(CharaCameraFocusPosList, one => one.Chara == chara)?.PosList ?? [];
        var found = Array.Find(places, place => place.Type == type);
        fov = found?.Fov ?? CameraDefaultFov;
        return found?.Pos ?? CameraDefaultPos;
    }
}
