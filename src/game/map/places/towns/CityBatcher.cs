namespace Brevant;

/// <summary>Marks on the model of a town whose buildings were joined into a few meshes.</summary>
public static class CityBatcher
{
    /// <summary>The building that a part of a mesh was.</summary>
    public class BuildingInfo : Component
    {
        public int Id;

        public void Setup(int id) => Id = id;
    }

    /// <summary>When the buildings were joined.</summary>
    public class VersionInfo : Component
    {
        public long Version;
    }
}
