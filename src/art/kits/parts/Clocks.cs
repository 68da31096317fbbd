/*
 * Builds a clock from flat layers stacked towards -z, each in front of the last, with marks and
 * hands drawn by one shared local function.
 */
namespace Art;

static class Clocks
{
    extension(MeshBuilder b)
    {
        /// A wall clock around the origin, that faces -z.
        public void Clock(Paint rim, Paint face, Paint ink, float radius, int hour, int minute)
        {
            const float front = -.17f;
            using (b.Place(0, 0, 0, 0, -90)) b.Shell(rim, 0, radius, .14f, radius, 32);
            b.Spot(rim, 0, 0, -.14f, radius, 32);
            b.Spot(face, 0, 0, -.155f, radius * .89f, 32);
            for (int mark = 0; mark < 12; mark++)
                Stroke(mark * 30, radius * (mark % 3 == 0 ? .62f : .7f), radius * .82f, radius * (mark % 3 == 0 ? .09f : .055f), front);
            // The hour hand creeps with the minutes: 3:30 gives 90 + 15 = 105 degrees. Its
            // negative start makes a short tail behind the centre.
            Stroke(hour * 30 + minute / 2f, -radius * .12f, radius * .5f, radius * .11f, front - .015f);
            Stroke(minute * 6, -radius * .15f, radius * .76f, radius * .07f, front - .03f);
            if (b.Shows(.1f)) b.Spot(ink, 0, 0, front - .045f, radius * .09f, 10);

            void Stroke(float degrees, float from, float to, float wide, float z)
            {
                // Turning about the centre makes `from` and `to` distances along the stroke.
                using (b.Place(0, 0, z, 0, 0, -degrees)) b.Patch(ink, 0, from, 0, wide, to - from);
            }
        }
    }
}
