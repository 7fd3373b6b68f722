Console.WriteLine("Tactorix");
