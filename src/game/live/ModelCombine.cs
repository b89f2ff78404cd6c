using Quorix;
using Quorix.FutureEx;

namespace Brevant.Live;

/// Puts a performer together from the files of her skeleton, face, hair and body.
public static class ModelCombine
{
    /// Once its files are there, so that no frame waits for them. A parent that is gone by then leaves it without a result.
    public static IFuture<SceneObject> BuildLater(IReadOnlyList<string> files, Transform parent)
    {
        var model = new Future<SceneObject>();
        FutureHelper
            .Combine(files.Select(ResourcesUtility.LoadAsync<SceneObject>))
            .ObserveSuccess(_ =>
            {
                if (parent.Exists())
                    model.Success(Build(files, parent));
            });
        return model;
    }

    /// The skeleton's object, with an animator. The other files bring meshes, which take the joints of the same names.
    public static SceneObject Build(IReadOnlyList<string> files, Transform? parent = null)
    {
        var model = ResourcesUtility.Instantiate(files[0], parent);
        var joints = model
            .GetAllInChildren<Transform>(inactiveToo: true)
            .GroupBy(joint => joint.Object.Name)
            .ToDictionary(same => same.Key, same => same.First());
        foreach (var file in files.Skip(1))
        {
            var part = ResourcesUtility.Instantiate(file, model.Transform);
            foreach (var skin in part.GetAllInChildren<SkinnedRenderer>(inactiveToo: true))
            {
                skin.Joints = [.. skin.Joints.Select(joint => joints.GetValueOrDefault(joint.Object.Name, joint))];
                skin.RootJoint = skin.RootJoint is { } root ? joints.GetValueOrDefault(root.Object.Name, root) : null;
            }
        }
        model.GetOrAdd<Animator>();
        return model;
    }
}
