/*
 * Copies a component together with its object tree and checks what the copy holds. References into
 * the tree must lead to the copied counterparts, while those to things outside stay as they are.
 * The component has members of many kinds, and the test fills them with values unlike their
 * defaults, so a member that was skipped can be told from one that was carried over.
 */
namespace Tests.Engine.Objects;

[Collection("engine")]
public sealed class CopyTests : IDisposable
{
    readonly BareEngine engine = new();

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// A plain serializable class is copied by value. The copy gets its own entries, and the
    /// references inside them are redirected too.
    /// </summary>
    [Serializable]
    class Entry
    {
        public string Name = "";
        public Transform? Place;
    }

    sealed class Keeper : Component
    {
        public Transform? Inside,
            Outside;
        public List<Entry> Entries = [];
        /// <summary>
        /// Puts references inside tuples inside an array, so redirecting has to reach through both,
        /// and a null has to stay null.
        /// </summary>
        public (Transform? Source, float Weight)[] Sources = [];
        /// <summary>
        /// An automatic property is carried over like a public field.
        /// </summary>
        public int Number { get; set; }
        public Curve Way = Curve.Line(0, 0, 1, 1);
        public ColorGradient? Colors;
        /// <summary>
        /// Delegates aren't carried over, so the copy starts with null.
        /// </summary>
        public Action? Call;
        /// <summary>
        /// Private state stays behind: the copy has the initial 1 although the original was set to
        /// 7.
        /// </summary>
        int secret = 1;
        public int Secret
        {
            get => secret;
            set => secret = value;
        }
    }

    [Fact]
    public void References_into_the_tree_point_into_the_copy()
    {
        var outside = new SceneObject("outside");
        var original = new SceneObject("original");
        var child = new SceneObject("child", original);
        child.Transform.LocalPosition = new Vector3(1, 2, 3);
        var keeper = original.Add<Keeper>();
        keeper.Inside = child.Transform;
        keeper.Outside = outside.Transform;
        keeper.Entries.Add(new Entry { Name = "one", Place = child.Transform });
        keeper.Sources = [(child.Transform, 0.5f), (null, 1)];
        keeper.Number = 5;
        (keeper.Way, keeper.Colors) = (Curve.Line(0, 0, 1, 3), new ColorGradient((0, Color.Black)));
        keeper.Secret = 7;
        keeper.Call = () => { };
        keeper.Enabled = false;

        // Copying the component copies its whole object with the children and puts it under the
        // given parent.
        var copy = keeper.Copy(outside);
        var childCopy = copy.Object.Children[0].Transform;
        Assert.NotSame(child.Transform, childCopy);
        Assert.Equal(new Vector3(1, 2, 3), childCopy.LocalPosition);
        Assert.Same(childCopy, copy.Inside);
        Assert.Same(outside.Transform, copy.Outside);
        Assert.Same(childCopy, copy.Entries[0].Place);
        Assert.Equal([(childCopy, 0.5f), (null, 1)], copy.Sources);
        Assert.Equal((5, 1, null, false), (copy.Number, copy.Secret, copy.Call, copy.Enabled));
        // The default curve ends at 1, so 3 proves that the keys came along.
        Assert.Equal((3, Color.Black), (copy.Way.At(1), copy.Colors!.At(0)));
        // Changing the copy and reading the original shows that the two share no entry.
        copy.Entries[0].Name = "two";
        Assert.Equal("one", keeper.Entries[0].Name);
        Assert.Same(outside, copy.Object.Parent);
    }
}
