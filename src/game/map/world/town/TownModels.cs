using System.Collections;

namespace Brevant;

/// <summary>The models of houses, trees and things by their family, such as `HouseGable`. A family has as many models as were built.</summary>
public sealed class TownModels
{
    const string Folder = "Town/";
    const string Far = "Far";

    readonly Dictionary<string, List<TownModel>> m_Families = [];
    public List<TownModel> All { get; } = [];
    public bool IsLoaded { get; private set; }

    /// <summary>Loads the models, as a task.</summary>
    public IEnumerator Load()
    {
        string[] paths =
        [
            .. BuiltIn
                .PathsIn("Town")
                .Distinct()
                .Where(path => path.EndsWith(Far, StringComparison.Ordinal))
                .Select(path => path[..^Far.Length])
                .Order(StringComparer.Ordinal),
        ];
        var loads = paths
            .Select(path =>
                (path, Near: BuiltIn.LoadLater<SceneObject>(path), Far: BuiltIn.LoadLater<SceneObject>(path + Far))
            )
            .ToArray();
        foreach (var (path, near, far) in loads)
        {
            while (!near.IsDone || !far.IsDone)
                yield return null;
            if (near.Result is not null && far.Result is not null)
                Add(path[Folder.Length..], near.Result, far.Result);
        }
        IsLoaded = true;
    }

    void Add(string name, SceneObject near, SceneObject far)
    {
        var size = near.Find("Size")?.Transform.LocalPosition ?? Vector3.One;
        var model = new TownModel(All.Count, name, MeshOf(near), MeshOf(far), Vector3.Abs(size));
        All.Add(model);
        var family = name.TrimEnd('0', '1', '2', '3', '4', '5', '6', '7', '8', '9');
        if (!m_Families.TryGetValue(family, out var models))
            m_Families[family] = models = [];
        models.Add(model);
    }

    static Mesh MeshOf(SceneObject model) => model.GetInChildren<MeshRenderer>(inactiveToo: true)!.Mesh!;

    /// <summary>A model of the family, always the same for the same luck. None when nothing of that name was built.</summary>
    public TownModel? Find(string family, int luck) =>
        m_Families.TryGetValue(family, out var models) ? models[luck % models.Count] : null;
}

/// <summary>`Size` is what the model was built for: half the width, the height, half the depth.</summary>
public sealed record TownModel(int Number, string Name, Mesh Near, Mesh Far, Vector3 Size);
