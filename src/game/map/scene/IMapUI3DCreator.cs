/// Makes balloons, labels and all else that belongs to a place in the world.
public interface IMapUI3DCreator
{
    /// From a template of the program itself.
    SceneObject Create(string path);
}
