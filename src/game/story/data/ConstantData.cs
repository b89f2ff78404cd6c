namespace Brevant.EventOperations;

/// Where the stage's camera stands, and how it comes near to each character.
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

        /// Relative to the character's feet.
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

    /// Degrees from left to right, as all of these.
    public float CameraDefaultFov = 60;
    public CharaCameraFocusPos[] CharaCameraFocusPosList = [];

    /// The default for a character who has no such place.
    public Vector3 GetCameraFocusPos(string chara, CameraFocusType type, out float fov)
    {
        var places = Array.Find(CharaCameraFocusPosList, one => one.Chara == chara)?.PosList ?? [];
        var found = Array.Find(places, place => place.Type == type);
        fov = found?.Fov ?? CameraDefaultFov;
        return found?.Pos ?? CameraDefaultPos;
    }
}
