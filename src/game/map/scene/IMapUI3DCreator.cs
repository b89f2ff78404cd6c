/// Makes balloons, labels and all else that belongs to a place in the world.
public interface IMapUI3DCreator
{
    /// Makes a thing from a template that comes with the program.
    SceneObject Create(string path);
}
