/// <summary>Makes balloons, labels and all else that belongs to a place in the world.</summary>
public interface IMapUI3DCreator
{
    /// <summary>Makes a thing from a template that comes with the program.</summary>
    SceneObject Create(string path);
}
