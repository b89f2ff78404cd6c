/*
 * Adds up the triangles of each performer's face, heaviest hair and heaviest body, and fails when
 * the sum is over the budget. Heaviest picks the costumes that a performer can wear, and Weigh
 * loads a model, counts its triangles and remembers the number for the next performer.
 */
using Brevant;
using Brevant.Net;
using LocalServers;
using LocalServers.Tables;
using Tests.Engine;

namespace Tests.Content;

[Collection("engine")]
public sealed class CostumeTests
{
    /// <summary>
    /// Triangles for one whole performer; exactly this many still pass.
    /// </summary>
    const int Budget = 6000;

    readonly string content = ServerSettings.FindContent();

    /// <summary>Eight performers dance at once, on machines without a graphics card too.</summary>
    [Fact]
    public void Every_costume_has_its_model_and_is_light_with_any_hair_of_its_wearers()
    {
        using var stage = new BareEngine(Path.Combine(content, "built_in"));
        var weights = new Dictionary<int, int>();
        var costumes = new MasterData(content)
            .Tables.OrnamentItemList.Where(ornament => ornament.OrnamentType == OrnamentType.Costume)
            .Select(ornament => ornament.OrnamentItemId)
            .ToArray();
        for (var performer = 1; performer <= 8; performer++)
        {
            // Five-digit ids begin with the performer, so 31001 belongs to performer 3, and ids
            // over 100000 suit everyone. The one appended is number 1 of that part, which also
            // keeps Max from failing on an empty list.
            int Heaviest(ModelCombine.PartsType part) =>
                costumes
                    .Where(id => ModelCombine.ConvertParts($"{id}") == part)
                    .Where(id => id / 10000 == performer || id > 100000)
                    .Append(performer * 10000 + (int)part * 1000 + 1)
                    .Max(Weigh);
            int face = Weigh(performer * 10000 + 1001),
                whole = face + Heaviest(ModelCombine.PartsType.Hair) + Heaviest(ModelCombine.PartsType.Body);
            Assert.True(whole <= Budget, $"performer {performer} can have {whole} triangles");
        }

        int Weigh(int id)
        {
            // Costumes for everyone come up once for each performer, but their models are loaded
            // only the first time.
            if (weights.TryGetValue(id, out var known))
                return known;
            var model = BuiltIn.Load<SceneObject>(AvatarOrnament.GetCostumeAssetPath($"{id}"));
            Assert.True(model is not null, $"{id} has no model");
            List<int> corners = [];
            foreach (var skin in model.GetAllInChildren<SkinnedRenderer>(inactiveToo: true))
                skin.Mesh!.ReadTriangles(0, corners);
            // Three corners make one triangle.
            return weights[id] = corners.Count / 3;
        }
    }
}
