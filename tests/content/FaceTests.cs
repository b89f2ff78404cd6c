/*
 * Sets 25 pairs of mood and vowel on one face and measures the baked mouth, which must not become
 * much narrower than it is high; the pairs share one renderer, so each puts its two weights back
 * to zero before the next.
 */
using Brevant;
using Brevant.Share;
using Tests.Engine;

namespace Tests.Content;

[Collection("engine")]
public sealed class FaceTests
{
    /// <summary>A feeling and a vowel bend the same mouth.</summary>
    [Fact]
    public void Whoever_speaks_has_a_mouth_and_no_slit_in_any_mood()
    {
        using var stage = new BareEngine(BareEngine.BuiltIn);
        var face = BuiltIn
            .Load<SceneObject>(AvatarOrnament.GetCostumeAssetPath("11001"))!
            .Copy()
            .GetAllInChildren<SkinnedRenderer>(inactiveToo: true)
            .Find(skin => skin.Object.Name == "mdl_face")!;
        ActorInfomation.KeepFaceWhole(face);
        var mesh = face.Mesh!;
        var rest = Bake();
        Set("LipSync_O", 100);
        // The mouth is found by motion: vertices that the O shape moves from rest belong to it.
        // Their indices serve the later bakes too, since those pose the same mesh.
        var mouth = Bake().Select((place, i) => place == rest[i] ? -1 : i).Where(i => i >= 0).ToArray();
        Set("LipSync_O", 0);
        foreach (var mood in (string[])["Smile", "Joy", "Angry", "Sad", "Surprise"])
        foreach (var vowel in (string[])["A", "E", "Ih", "Oh", "O"])
        {
            Set(mood, 100);
            Set($"LipSync_{vowel}", 100);
            var places = Bake();
            float Size(Func<Vector3, float> side) => mouth.Max(i => side(places[i])) - mouth.Min(i => side(places[i]));
            var (width, height) = (Size(place => place.X), Size(place => place.Y));
            // A mouth 0.050 high must be wider than 0.020 to pass.
            Assert.True(width > height / 2.5f, $"{mood} {vowel}: {width:0.000} wide and {height:0.000} high");
            Set(mood, 0);
            Set($"LipSync_{vowel}", 0);
        }

        void Set(string shape, float weight) => face.SetBlendShape(mesh.BlendShape(shape), weight);

        List<Vector3> Bake()
        {
            var baked = new Mesh();
            face.Bake(baked);
            List<Vector3> places = [];
            baked.ReadPositions(places);
            return places;
        }
    }
}
