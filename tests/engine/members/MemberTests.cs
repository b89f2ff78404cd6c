/*
 * Finds members by a path in text, such as `m_Tabs[1].Size.Y`, and writes and reads through them.
 * The nested types are the targets and offer fields, properties, structs in properties, arrays and
 * lists. `Written` returns what the member itself reads back, and the tests then look at the owner
 * too, to see that the value arrived there and not in a copy.
 */
namespace Tests.Engine.Members;

public class MemberTests
{
    [Serializable]
    public class Tab
    {
        public string? Icon;
        public Vector2 Size { get; set; }
    }

    public record struct Look(Color Normal, float Fade);

    public class Owner
    {
        Vector2 anchored;
        public int Sets;
        public Vector2 Anchored
        {
            get => anchored;
            set
            {
                anchored = value;
                // Counts the calls of the setter. Writing only X must read the whole vector,
                // change it and set it again, so X and Y make two calls.
                Sets++;
            }
        }
        public Look Look { get; set; }
        public bool On { get; set; }
        public int Count { get; set; }
        /// <summary>
        /// Private, and open to reading alone through `Tabs`, so the path has to name the field
        /// itself.
        /// </summary>
        Tab[] m_Tabs = [];
        public Tab[] Tabs => m_Tabs;
        public IList<int>? Numbers { get; set; }
    }

    static object? Written(Owner owner, string path, object? value)
    {
        var member = Member.Find(typeof(Owner), path);
        member.Write(owner, value);
        return member.Read(owner);
    }

    [Fact]
    public void Values_are_written_through_setters_wherever_they_lie()
    {
        var owner = new Owner();
        Assert.Equal(3f, Written(owner, "Anchored.X", 3f));
        Assert.Equal(4f, Written(owner, "Anchored.Y", 4f));
        Assert.Equal((new Vector2(3, 4), 2), (owner.Anchored, owner.Sets));
        Assert.Equal(Color.White, Written(owner, "Look.Normal", Color.White));
        // A struct within a struct within a property: the colour is changed in a copy, put into a
        // copy of the look, and that goes through the setter.
        Written(owner, "Look.Normal.A", 0.5f);
        Assert.Equal(new Look(new Color(1, 1, 1, 0.5f), 0), owner.Look);
        Written(owner, "m_Tabs[1].Icon", "star");
        Written(owner, "m_Tabs[1].Size.Y", 7f);
        // The array was empty. Writing to index 1 makes it two long and creates the tab there,
        // while index 0 stays null.
        Assert.Equal(("star", 7f, null), (owner.Tabs[1].Icon, owner.Tabs[1].Size.Y, owner.Tabs[0]));
        // The list is null and declared as an interface, so the write has to make one before it
        // can add the 5.
        Written(owner, "Numbers[0]", 5);
        Assert.Equal([5], owner.Numbers);
        Assert.Equal(
            "Owner has no Colour",
            Assert.Throws<ArgumentException>(() => Member.Find(typeof(Owner), "Colour")).Message
        );
    }

    [Fact]
    public void Numbers_are_written_without_allocating()
    {
        var owner = new Owner();
        Member[] members =
        [
            .. new[] { "Anchored.X", "On", "Count", "Anchored" }.Select(path => Member.Find(typeof(Owner), path)),
        ];
        void Write()
        {
            // The numbers are turned into the member's own type: 5 into 5f, 1 into true, and 2.6
            // is rounded to 3.
            members[0].Write(owner, 5);
            members[1].Write(owner, 1);
            members[2].Write(owner, 2.6f);
        }
        // The first round pays for what is set up once; only the second is measured.
        Write();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Write();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // `Parts` is the count of numbers in a value, 2 for a vector.
        Assert.Equal((5f, true, 3, 2), (owner.Anchored.X, owner.On, owner.Count, members[3].Parts));
    }
}
