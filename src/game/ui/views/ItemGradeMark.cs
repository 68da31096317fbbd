namespace Game;

// A grade: one to five stars, and moons from the sixth on.
public sealed class ItemGradeMark : Component
{
    const int MostStars = 5;

    [Stored] public SceneObject? objStarGroup, objMoonGroup;
    [Stored] public SceneObject[] objStar = [], objMoon = [];
    [Stored] public SceneObject? objStarEff, objMoonEff;        // their parents are moved onto the newest mark

    public void Init() => SetGrade(0);

    public void SetGrade(int rank) => ShowMarks(rank, rank);

    // The effect stands in the place of the newest mark.
    public void SetGradeWithEffect(int rank)
    {
        ShowMarks(rank, rank - 1);
        var (marks, effect, newest) = rank > MostStars ? (objMoon, objMoonEff, rank - MostStars - 1) : (objStar, objStarEff, rank - 1);
        if (effect == null || (uint)newest >= marks.Length) return;
        effect.Parent!.LocalPosition = marks[newest].LocalPosition;
        effect.Active = true;
    }

    public void DeActivateFX()
    {
        objStarEff.Show(false);
        objMoonEff.Show(false);
    }

    void ShowMarks(int rank, int lit)
    {
        bool moons = rank > MostStars;
        objStarGroup.Show(rank != 0 && !moons);
        objMoonGroup.Show(moons);
        for (int i = 0; i < objStar.Length; i++) objStar[i].Active = !moons && i < lit;
        for (int i = 0; i < objMoon.Length; i++) objMoon[i].Active = i < lit - MostStars;
        DeActivateFX();
    }
}
