/*
 * Lets callers pass a component or transform where `SceneObject` wants an object, by handing on
 * its `Object`.
 */
namespace Engine;

public static class ObjectExtensions
{
    /// <summary>Copies the component's whole object and returns the same component of the copy.</summary>
    public static T Copy<T>(this T original, SceneObject? parent = null, bool keepWorldPlace = false)
        where T : Component => original.Object.Copy(original, parent, keepWorldPlace);

    /// <summary>
    /// The parent must not be null here, as its `Object` is read at once.
    /// </summary>
    public static T Copy<T>(this T original, Transform parent, bool keepWorldPlace = false)
        where T : Component => original.Copy(parent.Object, keepWorldPlace);

    public static SceneObject Copy(this SceneObject original, Transform parent, bool keepWorldPlace = false) =>
        original.Copy(parent.Object, keepWorldPlace);

    /// <summary>
    /// A null parent is allowed and passed on as null.
    /// </summary>
    public static void SetParent(this Transform child, Transform? parent, bool keepWorldPlace) =>
        child.Object.SetParent(parent?.Object, keepWorldPlace);
}
